/*
 * Declares the types of the user interface. UiRect is the base of Widget and Panel; sprites,
 * buttons, bars and grids derive from Widget, so code that takes a Widget accepts them too. Input
 * events have small interfaces such as IClick and IPress, and a class implements just those it
 * handles. Settable properties are plain storage: setting one neither raises a signal nor updates
 * another. The classes' methods have empty bodies or return a fixed result.
 */
namespace Ardo.Engine;

public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }
public enum Flip { Nothing, Horizontally, Vertically, Both }
/// <summary>
/// Corners is an empty array, so check its length before taking a corner. FinalAlpha has no setter
/// and stays 0 whatever Alpha is. LeftAnchor is created with the object and can be changed but not
/// replaced.
/// </summary>
public abstract class UiRect : Component { public float Alpha { get; set; } public float FinalAlpha { get; } public int Depth { get; set; } public Vector3[] Corners => []; public Anchor LeftAnchor { get; } = new(); public void AnchorTo(Node? target) { } public void ResetAnchors() { } public void UpdateAnchors() { } }
public sealed class Anchor { public Node? Target; public float Relative; public int Absolute; }
public class Widget : UiRect
{
    /// <summary>
    /// A new widget is inactive, has size 0 x 0 and a colour of four zeros, which is transparent.
    /// Set these before relying on them; the setters don't raise the size to MinWidth and
    /// MinHeight.
    /// </summary>
    public bool Active { get; set; } public int Width { get; set; } public int Height { get; set; } public Color Color { get; set; } public Pivot Pivot { get; set; }
    /// <summary>
    /// Overrides of OnFill get the three lists from the caller and add to them; the base adds
    /// nothing. Panel stays null, so callers must check it.
    /// </summary>
    public virtual Material? material { get; set; } public virtual Texture? mainTexture { get; set; } public virtual int MinWidth => 2; public virtual int MinHeight => 2; public Panel? Panel { get; } public virtual void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols) { }
}
/// <summary>
/// FinalClip isn't computed from ClipRegion and ClipOffset; it keeps its default, a rectangle of
/// size 0. Correction returns a zero vector for any box.
/// </summary>
public sealed class Panel : UiRect { public int Width { get; } public int Height { get; } public bool Clips { get; set; } public Rect ClipRegion { get; set; } public Vector2 ClipOffset { get; set; } public Vector2 Softness { get; set; } public bool Anchored { get; } public Rect FinalClip { get; } public Vector2 Correction(Bounds b) => default; }
public enum SpriteType { Simple, Sliced, Tiled, Filled, Advanced }
/// <summary>
/// FillAmount starts at 0, not 1.
/// </summary>
public class Sprite : Widget { public string Atlas { get; set; } = ""; public string SpriteName { get; set; } = ""; public SpriteType Type { get; set; } public Flip Flip { get; set; } public float FillAmount { get; set; } public void MakePixelPerfect() { } }
public sealed class TextureWidget : Widget { public Rect UvRect { get; set; } }
public class Button : Widget, IClick, IPress
{
    public enum State { Normal, Hover, Pressed, Disabled }
    /// <summary>
    /// isEnabled starts as false and isn't tied to CurrentState, which stays Normal, the first
    /// value of the enum. Clicked is a new Signal at each read.
    /// </summary>
    public virtual bool isEnabled { get; set; } public string normalSprite { get; set; } = ""; public Widget? TintTarget { get; set; } public Signal Clicked => new(); public static Button? Current { get; }
    public State CurrentState { get; } public virtual void SetState(State state, bool immediate) { } public virtual void OnClick() { } public virtual void OnPress(bool pressed) { }
}
/// <summary>
/// Set has an empty body, so only the setter changes Value, and it doesn't ask Guard.
/// </summary>
public class Toggle : Widget, IClick { public bool Value { get; set; } public void Set(bool value, bool notify) { } public int Group { get; set; } public Func<bool, bool>? Guard { get; set; } public Signal Changed => new(); public static Toggle? Current { get; } public virtual void OnClick() { } }
/// <summary>
/// Value isn't limited to a range, so callers must clamp it themselves if they need one.
/// </summary>
public class Bar : Widget { public float Value { get; set; } public Signal Changed => new(); }
public class Slider : Bar { public int Steps { get; set; } public Signal DragFinished => new(); }
public class ScrollView : Component
{
    public Panel panel => X.N<Panel>(); public Bounds bounds { get; set; } public Pivot ContentPivot { get; set; } public Signal onDragFinished => new(); public virtual void ResetPosition() { } public virtual void MoveRelative(Vector3 relative) { } public void DisableSpring() { }
    /// <summary>
    /// SpringTo doesn't call end, so no step that must happen may depend on it.
    /// </summary>
    public virtual void SetDragAmount(float x, float y, bool updateScrollbars) { } public void SpringTo(Vector3 position, float strength, Action? end = null) { }
}
public class Grid : Widget { public int CellWidth { get; set; } public int CellHeight { get; set; } public int MaxPerLine { get; set; } public void Reposition(bool now = true) { } }
/// <summary>
/// Columns and the inherited MaxPerLine are separate values; setting one leaves the other as it
/// was.
/// </summary>
public sealed class Table : Grid { public int Columns { get; set; } }
/// <summary>
/// It is also a Slider and a Bar, so a type switch must test for ScrollBar first.
/// </summary>
public sealed class ScrollBar : Slider { public float BarSize { get; set; } }
public sealed class DragScroll : Component { public ScrollView? ScrollView { get; set; } }
public sealed class DragTurn : Component { public Node? Target { get; set; } }
/// <summary>
/// Duration and Factor start at 0. Forward stays false even after PlayForward, so it can't tell the
/// direction.
/// </summary>
public abstract class WidgetTween : Component { public int Group { get; set; } public float Delay { get; set; } public float Duration { get; set; } public float Factor { get; set; } public bool Forward { get; } public Signal Finished => new(); public void PlayForward() { } public void PlayReverse() { } public void Reset() { } public void Toggle() { } }
public sealed class ColorTween : WidgetTween { public Color From { get; set; } public Color To { get; set; } }
public sealed class PositionTween : WidgetTween { public Vector3 From { get; set; } public Vector3 To { get; set; } }
public sealed class RotationTween : WidgetTween { public Vector3 From { get; set; } public Vector3 To { get; set; } }
/// <summary>
/// Refers to nodes instead of values, and either end may be null.
/// </summary>
public sealed class TransformTween : WidgetTween { public Node? From { get; set; } public Node? To { get; set; } }
public sealed class AlphaTween : WidgetTween { public float From { get; set; } public float To { get; set; } }
public sealed class ScaleTween : WidgetTween { public Vector3 From { get; set; } public Vector3 To { get; set; } }
public interface IClick { void OnClick(); }
public interface IPress { void OnPress(bool pressed); }
public interface IDrag { void OnDrag(Vector2 delta); }
public interface IDoubleClick { void OnDoubleClick(); }
public interface ISelect { void OnSelect(bool selected); }
public interface IHover { void OnHover(bool over); }
public interface IScroll { void OnScroll(float delta); }
/// <summary>
/// These signals carry no argument, whereas those of EventListener pass a node or a pressed state.
/// </summary>
public sealed class EventTrigger : Component { public Signal Clicked => new(); public Signal Pressed => new(); public Signal Released => new(); public Signal DoubleClicked => new(); }
public sealed class EventListener : Component { public Signal<Node> Clicked => new(); public Signal<bool> Pressed => new(); }
public sealed class UiTouch { public int Id { get; } public Vector2 Position { get; } public Vector2 Delta { get; } public bool Pressed { get; } }
/// <summary>
/// Touch and HitAt give null, so callers need a branch for no touch and no hit.
/// </summary>
public sealed class UiCamera : Component { public Camera Camera => X.N<Camera>(); public int EventMask { get; set; } public static UiTouch? Touch { get; } public static Signal Resized => new(); public Collider? HitAt(Vector2 point, int mask) => null; }
