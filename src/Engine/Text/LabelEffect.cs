/*
 * Chooses what LabelPainter draws under the letters; both outline values paint alike.
 */
namespace Ardo.Engine;

public enum LabelEffect { None, Shadow, Outline, Outline8 }
