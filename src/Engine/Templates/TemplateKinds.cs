/*
 * Fixed lookup tables between the words of templates and the engine's classes, without any state.
 * Component, Tween and Style go from a word to a class or a style name and return null for words
 * they don't list, while Property hands an unlisted key back unchanged. Of goes the other way,
 * from a field's type to a kind and the text of its default settings, which can hold more than a
 * size, as for grids. Its cases run from top to bottom and the first match wins, so a derived
 * class must stand above its base class. A new kind needs an entry in TemplateParser.ObjectKinds
 * as well, or the parser won't accept its word.
 */
namespace Ardo.Engine;

/// <summary>The component, default style and size for each kind of object in a template.</summary>
static class TemplateKinds
{
    /// <summary>Returns the component type for a kind; null for a group.</summary>
    public static Type? Component(string kind) => kind switch
    {
        "panel" => typeof(Panel),
        "widget" => typeof(Widget),
        "sprite" => typeof(Sprite),
        "texture" => typeof(TextureWidget),
        "label" => typeof(Label),
        "button" => typeof(Button),
        "toggle" => typeof(Toggle),
        "bar" => typeof(Bar),
        "slider" => typeof(Slider),
        "scrollbar" => typeof(ScrollBar),
        "input" => typeof(InputField),
        "scroll" => typeof(ScrollView),
        "grid" => typeof(Grid),
        "table" => typeof(Table),
        _ => null,
    };

    /// <summary>Returns the style for an object that names none; null if its kind has no default.</summary>
    public static string? Style(string kind) => kind switch
    {
        "label" => "text",
        "button" => "no",
        "toggle" => "check",
        "bar" => "gauge",
        "slider" => "slider",
        "scrollbar" => "scroll",
        "input" => "input",
        _ => null,
    };

    /// <summary>
    /// Matches the exact lower-case word, so "scrollbar" is true but "scroll" is false. An empty
    /// kind is false too, so a line that leaves its kind to the field needs that kind determined
    /// before this is asked.
    /// </summary>
    public static bool IsTouched(string kind) => kind is "button" or "toggle" or "slider" or "scrollbar" or "input";

    /// <summary>Returns the kind of object that fits a field's type, and its default size.</summary>
    public static (string Kind, string Size) Of(Type type) => type switch
    {
        _ when typeof(Label).IsAssignableFrom(type) => ("label", "240x24"),
        _ when typeof(Button).IsAssignableFrom(type) => ("button", "200x44"),
        _ when typeof(Toggle).IsAssignableFrom(type) => ("toggle", "28x28"),
        _ when typeof(ScrollBar).IsAssignableFrom(type) => ("scrollbar", "10x200"),
        _ when typeof(Slider).IsAssignableFrom(type) => ("slider", "240x10"),
        _ when typeof(Bar).IsAssignableFrom(type) => ("bar", "240x12"),
        _ when typeof(InputField).IsAssignableFrom(type) => ("input", "240x44"),
        _ when typeof(Sprite).IsAssignableFrom(type) => ("sprite", "48x48"),
        _ when typeof(TextureWidget).IsAssignableFrom(type) => ("texture", "48x48"),
        _ when typeof(Table).IsAssignableFrom(type) => ("table", "240x200"),
        _ when typeof(Grid).IsAssignableFrom(type) => ("grid", "240x200 cell=240x44 line=1"),
        _ when typeof(ScrollView).IsAssignableFrom(type) => ("scroll", "240x200"),
        _ when typeof(Panel).IsAssignableFrom(type) => ("panel", ""),
        _ when type.IsAssignableTo(typeof(UiRect)) => ("widget", "100x40"),
        _ => ("group", ""),
    };

    /// <summary>
    /// Returns the tween class for the word after "~", or null. The parser accepts any word there,
    /// so null is the normal answer for a misspelled kind, and "Alpha" with a capital isn't found
    /// either.
    /// </summary>
    public static Type? Tween(string kind) => kind switch
    {
        "alpha" => typeof(AlphaTween),
        "color" => typeof(ColorTween),
        "position" => typeof(PositionTween),
        "rotation" => typeof(RotationTween),
        "scale" => typeof(ScaleTween),
        "transform" => typeof(TransformTween),
        _ => null,
    };

    /// <summary>Returns the property for a setting's short name.</summary>
    public static string Property(string key) => key switch
    {
        "font" => nameof(Label.FontSize),
        "sprite" => nameof(Sprite.SpriteName),
        "line" => nameof(Grid.MaxPerLine),
        "thumb" => nameof(Slider.ThumbSprite),
        "fill" => nameof(Bar.FillSprite),
        "trail" => nameof(Bar.TrailSprite),
        "texture" => nameof(Widget.mainTexture),
        "limit" => nameof(InputField.CharacterLimit),
        "move" => nameof(ScrollView.movement),
        _ => key,
    };
}
