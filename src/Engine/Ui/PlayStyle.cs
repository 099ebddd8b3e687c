namespace Ardo.Engine;

/// <summary>What a widget tween does at its end.</summary>
public enum PlayStyle
{
    Once,
    Loop,
    PingPong,
}
