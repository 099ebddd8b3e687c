/*
 * Sets the local scale to a linear mix of both ends: halfway from 1 to 3 is 2.
 */
namespace Ardo.Engine;

/// <summary>Changes its node's scale.</summary>
public sealed class ScaleTween : WidgetTween
{
    public Vector3 From { get; set; } = Vector3.One;

    public Vector3 To { get; set; } = Vector3.One;

    protected override void Show(float share) => Node.LocalScale = From + (To - From) * share;
}
