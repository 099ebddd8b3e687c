namespace Ardo.Engine;

/// <summary>Changes its node's position relative to the parent.</summary>
public sealed class PositionTween : WidgetTween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    protected override void Show(float share) => Node.LocalPosition = From + (To - From) * share;
}
