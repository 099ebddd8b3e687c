/*
 * Declares the widgets for showing and entering text, and a component for showing it gradually.
 * Their properties only store what is set. Sizes, fitting and links have fixed results: Fitting
 * returns 1 and LinkAt null for any input.
 */
namespace Ardo.Engine;

public enum LabelFit { Shrink, Cut, Grow, GrowDown }
public enum LabelEffect { None, Shadow, Outline, Outline8 }
public class Label : Widget { public string Text { get; set; } = ""; public bool Markup { get; set; } = true; public int FontSize { get; set; } public LabelEffect Effect { get; set; } public Color EffectColor { get; set; } public Vector2 TextSize => default; public int Fitting(string text) => 1; public LabelFit Fit { get; set; } public static string Escape(string text) => text; public string? LinkAt(Vector3 world) => null; }
/// <summary>
/// Submitted and Changed create a new Signal at each read, so keep the reference to use the same
/// one twice.
/// </summary>
public class InputField : Widget, ISelect { public string Value { get; set; } = ""; public int CharacterLimit { get; set; } public string Placeholder { get; set; } = ""; public bool Password { get; set; } public Signal Submitted => new(); public Signal Changed => new(); public virtual void OnSelect(bool selected) { } }
public sealed class Typewriter : Component { public int CharactersPerSecond { get; set; } public bool Running { get; } public void Restart() { } public void Finish() { } public Signal Finished => new(); }
