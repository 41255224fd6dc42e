// The state of a tool that is shown or hidden, and dragged over the screen. Its location is that of its upper left
// corner in view units, so it has none until the view gives it one.
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';

class MovableComponent {
  readonly locationProperty = new Property<Vector2 | null>(null);
  readonly isVisibleProperty: BooleanProperty;
  initialLocation: Vector2 | null = null;

  constructor(isVisible: boolean) {
    this.isVisibleProperty = new BooleanProperty(isVisible);
  }

  setInitialLocationValue(location: Vector2): void {
    this.initialLocation = location.copy();
    this.locationProperty.value = location.copy();
  }

  reset(): void {
    this.locationProperty.value = this.initialLocation?.copy() ?? null;
    this.isVisibleProperty.reset();
  }
}

export default MovableComponent;
