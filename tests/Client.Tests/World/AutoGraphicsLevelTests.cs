using Ardo.Data;
using Ardo.Options;

namespace Ardo.World;

/// <summary>The automatic choice of the graphics level, tested with simulated frame times.</summary>
public class AutoGraphicsLevelTests : PlayerHost
{
    const int MINUTE = 60, HOUR = 60 * MINUTE, BEST = 4;

    int m_changes;
    Node m_keeper = null!;

    public AutoGraphicsLevelTests() => Start();

    static int Level => GraphicsQualityOption.LevelOf(GraphicsQualityOption.Instance.Option) - 1;

    /// <summary>After a while of slow frames, as while a virus scanner runs, the graphics level rises again to its old value.</summary>
    [Theory]
    [InlineData(30, BEST - 1)]
    [InlineData(10 * MINUTE, 0)]
    public void WhatABusyTimeTakesAwayComesBack(int seconds, int least)
    {
        Play(5 * MINUTE, _ => false);
        Play(seconds, _ => true);
        Assert.InRange(Level, least, BEST);
        Play(70 * (BEST - least), _ => false);
        Assert.Equal(BEST, Level);
        Play(seconds, _ => true);
        Start();
        Assert.Equal(BEST, Level);
    }

    /// <summary>On a slow machine the level soon falls to what the machine can draw, rarely rises above it again, and is kept for the next start.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void ASlowMachineFindsItsLevel(int able)
    {
        int slow = 0;
        Play(HOUR, _ => Level > able && ++slow > 0);
        Assert.Equal(able, Level);
        Assert.InRange(slow, 1, 150);
        Assert.InRange(m_changes, BEST - able, 12);
        Start();
        Assert.Equal(able, Level);
    }

    /// <summary>If some frames are slow at every level, the level never rises again, and the next start begins with the level of the last session.</summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(2, 3)]
    public void AMachineWithoutRoomBeginsWhereItStayed(int able, int slowOfTen)
    {
        Play(6 * MINUTE, second => Level > able || second % 10 < slowOfTen);
        Start();
        Assert.Equal(able, Level);
    }

    /// <summary>Slow and fast times take turns, as between a town and a field. The graphics level must not change each time.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3 * MINUTE)]
    [InlineData(10 * MINUTE)]
    public void PicturesDontSwingWithTheMachine(int period)
    {
        Play(2 * HOUR, second => Level == BEST && second % period < period / 2);
        Assert.InRange(m_changes, 0, 8);
    }

    /// <summary>While the camera is off, as in full-screen menus, fast frames must not raise the level, since no world is drawn.</summary>
    [Fact]
    public void AMenuTellsNothingOfTheMachine()
    {
        Play(100, _ => Level > 1);
        Eye.SetEnableCamera(false);
        Play(HOUR, _ => false);
        Assert.Equal(1, Level);
        Eye.SetEnableCamera(true);
        Play(70, _ => false);
        Assert.Equal(2, Level);
    }

    /// <summary>"Restore defaults" also works before the player has chosen a level.</summary>
    [Fact]
    public void TheSearchGoesOnFromTheRestoredLevel()
    {
        Play(100, _ => Level > 1);
        AutoGraphicsLevel.Resume(BEST - 1);
        Play(10, _ => true);
        Assert.Equal(BEST - 1, Level);
        Play(MINUTE, _ => Level > 1);
        Assert.Equal(1, Level);
    }

    [Fact]
    public void WhoeverHasChosenALevelKeepsIt()
    {
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        options.SetGraphicOption(options.GraphicOptionState with { GraphicsOptionData = GraphicsQualityOption.QualityOptions[2] });
        AutoGraphicsLevel.End();
        Play(10 * MINUTE, _ => true);
        Assert.Equal(2, Level);
        Start();
        Play(10 * MINUTE, _ => false);
        Assert.Equal(2, Level);
    }

    /// <summary>Starts the client anew and enters the world.</summary>
    void Start()
    {
        m_keeper?.Destroy(now: true);
        AutoGraphicsLevel.Initialize(hasGraphicsCard: true);
        DataManager.Instance.Access<SystemOption>().Initialize();
        m_keeper = new("keeper");
        m_keeper.Add<AdaptiveGraphics>();
    }

    void Play(int seconds, Func<int, bool> isSlow)
    {
        for (int second = 0; second < seconds; second++)
        {
            int before = Level;
            Busy = isSlow(second) ? .05 : .005;
            Step(1);
            if (Level != before) m_changes++;
        }
    }
}
