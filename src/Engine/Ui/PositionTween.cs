namespace Ardo.Engine;

/// <summary>Moves its object within its parent.</summary>
public sealed class PositionTween : WidgetTween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    protected override void Show(float share) => Node.LocalPosition = From + (To - From) * share;
}
