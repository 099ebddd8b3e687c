namespace Ardo.World;

/// <summary>What had faded comes back.</summary>
public sealed class ProbAlphaOff : ProbAlpha
{
    protected override float From => 0;

    protected override float To => 1;
}
