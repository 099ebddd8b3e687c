namespace Ardo.World;

/// <summary>Fades out a unit that was taken or emptied.</summary>
public sealed class ProbAlphaOn : ProbAlpha
{
    protected override float From => 1;

    protected override float To => 0.01f;
}
