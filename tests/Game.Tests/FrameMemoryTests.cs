using Ardo.Tests;

namespace Ardo;

/// <summary>The game's frames allocate no memory. Otherwise the garbage collector would interrupt the game again and again.</summary>
public sealed class FrameMemoryTests : WarriorPlayer
{
    /// <summary>After this many frames, notices have ended and all methods are compiled with optimisations, even on a busy computer.</summary>
    const int FRAMES = 2000;

    /// <summary>Seconds of a frame in the game. In longer frames, something that is due several times a second would nearly always be due.</summary>
    const float FRAME = 1 / 60f;

    [Fact]
    public void A_frame_takes_no_memory_alone_in_the_town_or_among_many_players()
    {
        Begin();
        Assert.Equal(0, Least());
        PlayerCrowd crowd = new(50);
        Await("the others", () => crowd.IsThere);
        Assert.Equal(0, Least(crowd.Walk));
    }

    /// <summary>Returns the fewest bytes that a frame allocates, since a few things are checked several times a second and may allocate then.</summary>
    long Least(Action? before = null)
    {
        long least = long.MaxValue;
        for (int i = 0; i < FRAMES && least > 0; i++)
        {
            before?.Invoke();
            Thread.Sleep(1); // The runtime compiles the methods in the background.
            least = Math.Min(least, CostMeter.Memory(() => Loop.Frame(FRAME), rounds: 1));
        }
        return least;
    }
}
