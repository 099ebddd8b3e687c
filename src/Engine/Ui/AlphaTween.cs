namespace Ardo.Engine;

/// <summary>Fades the widget or panel on its node.</summary>
public sealed class AlphaTween : WidgetTween
{
    public float From { get; set; } = 1;

    public float To { get; set; } = 1;

    protected override void Show(float share) => UiRect.RectOn(Node)?.Alpha = From + (To - From) * share;
}
