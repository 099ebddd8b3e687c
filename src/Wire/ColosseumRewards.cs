namespace Ardo.Wire;

/// <summary>What a match in the Round brings beside the rewards of its row.</summary>
public static class ColosseumRewards
{
    /// <summary>Coins of the Round for the fighter who has done the most harm of a team.</summary>
    public const int Best = 20;
}
