// How each team is called and marked.
import leftString from 'string!PUSHKA_BASICS/tug.left';
import rightString from 'string!PUSHKA_BASICS/tug.right';

export default {
  left: { name: leftString, color: '#6a3fc8' },
  right: { name: rightString, color: '#0b747d' },
};
