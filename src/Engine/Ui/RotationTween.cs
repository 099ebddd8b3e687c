namespace Ardo.Engine;

/// <summary>Rotates its node, in degrees about each axis.</summary>
public sealed class RotationTween : WidgetTween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    protected override void Show(float share) => Node.LocalAngles = From + (To - From) * share;
}
