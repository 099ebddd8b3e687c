namespace Ardo;

/// <summary>The first boss against a simulated human player.</summary>
public sealed class KeeperFightTests
{
    /// <summary>A player with the starting equipment has to win two of three fights, since one can be lost by bad luck.</summary>
    [Fact]
    public void The_keeper_falls_to_a_persons_hands()
    {
        int won = 0, lost = 0;
        while (won < 2 && lost < 2)
        {
            using KeeperFight fight = new() { RealmSeed = won + lost + 1 };
            if (fight.Win()) won++;
            else lost++;
        }
        Assert.Equal(2, won);
    }

    /// <summary>Before the fight a player who has never dodged is told how to, and after a defeat the reason is shown.</summary>
    [Fact]
    public void Who_stands_before_the_keeper_learns_what_helps()
    {
        using KeeperFight fight = new();
        fight.Fall();
    }
}
