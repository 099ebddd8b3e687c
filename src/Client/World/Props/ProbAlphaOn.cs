namespace Ardo.World;

/// <summary>What was taken or emptied fades.</summary>
public sealed class ProbAlphaOn : ProbAlpha
{
    protected override float From => 1;

    protected override float To => 0.01f;
}
