namespace Ardo.Engine;

/// <summary>Changes the colour of the widget on its node.</summary>
public sealed class ColorTween : WidgetTween
{
    public Color From { get; set; } = Color.White;

    public Color To { get; set; } = Color.White;

    protected override void Show(float share) => Node.Get<Widget>()?.Color = Color.Lerp(From, To, share);
}
