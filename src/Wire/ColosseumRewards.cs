namespace Ardo.Wire;

/// <summary>Rewards of a colosseum match besides those in its row.</summary>
public static class ColosseumRewards
{
    /// <summary>Colosseum points for the character who has done the most damage in a team, and for the winner of a free-for-all match.</summary>
    public const int Best = 20;
}
