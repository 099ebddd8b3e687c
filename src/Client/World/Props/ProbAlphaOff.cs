namespace Ardo.World;

/// <summary>Fades a unit in again.</summary>
public sealed class ProbAlphaOff : ProbAlpha
{
    protected override float From => 0;

    protected override float To => 1;
}
