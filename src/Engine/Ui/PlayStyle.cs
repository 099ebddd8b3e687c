namespace Ardo.Engine;

/// <summary>What a <see cref="WidgetTween"/> does at its end.</summary>
public enum PlayStyle
{
    Once,
    Loop,
    PingPong,
}
