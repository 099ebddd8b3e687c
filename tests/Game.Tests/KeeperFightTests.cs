namespace Ardo;

/// <summary>The story's first great foe before somebody with two eyes and two hands.</summary>
public sealed class KeeperFightTests
{
    /// <summary>In the first clothes, with the first sword. One unlucky fight says nothing: whoever can do it wins two of three.</summary>
    [Fact]
    public void The_keeper_falls_to_a_persons_hands()
    {
        int won = 0, lost = 0;
        while (won < 2 && lost < 2)
        {
            using KeeperFight fight = new();
            if (fight.Win()) won++;
            else lost++;
        }
        Assert.Equal(2, won);
    }

    /// <summary>Who has never stepped aside is told of it before, and who falls reads why.</summary>
    [Fact]
    public void Who_stands_before_the_keeper_learns_what_helps()
    {
        using KeeperFight fight = new();
        fight.Fall();
    }
}
