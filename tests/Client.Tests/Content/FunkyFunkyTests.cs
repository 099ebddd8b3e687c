/*
 * Checks how a rhythm round is judged and how its steps are handed out, on plain objects without a
 * game host. The scoring calls are static and get what they need as arguments. The timeline keeps
 * state: it remembers which steps it has given out, so the order of the Enter calls is part of the
 * test.
 */
using funkyfunky_meta;
using minigame_meta;
using static minigame_meta.MiniPointType_e;

namespace Ardo.Content;

/// <summary>The rating of a round in the rhythm mini game, and the time of its steps.</summary>
public sealed class FunkyFunkyTests
{
    /// <summary>
    /// Arrows are compared place by place, and a missing one counts as wrong. For llrrl, entering
    /// lllll gets 3 of 5 right and stays good, while llll gets 2 of 5 and drops to bad.
    /// </summary>
    [Theory]
    [InlineData("llrr", "llrr", great, great)]
    [InlineData("llrr", "llrl", great, good)]
    [InlineData("llrr", "llrr", good, good)]
    [InlineData("llrr", "llrr", bad, bad)]
    [InlineData("llrrl", "lllll", good, good)]
    [InlineData("llrrl", "llll", good, bad)]
    [InlineData("lr", "", great, bad)]
    public void Arrows_and_beat_count_together(string wanted, string entered, MiniPointType_e timing, MiniPointType_e result) =>
        Assert.Equal(result, FunkyFunkyScoring.Judge(wanted, entered, timing));

    [Fact]
    public void Equals_keep_their_order_and_points_tell_how_it_went()
    {
        Assert.Equal([3, 1, 2], FunkyFunkyScoring.Rank([Info(1, 6), Info(2, 6), Info(3, 10)]).Select(info => info.Unit_id));
        minipoint[] points = [new() { Point_type = great, Point_num = 10 }, new() { Point_type = good, Point_num = 6 }];
        // The points must match an entry exactly: 7 isn't listed, so it is bad and not good.
        Assert.Equal([great, good, bad, bad], new[] { 10, 6, 0, 7 }.Select(increase => FunkyFunkyScoring.PointTypeOf(increase, points)));

        static minigame_player_rank_info Info(int unit, int points) => new() { Unit_id = unit, Point = points };
    }

    [Fact]
    public void Each_step_comes_once_in_its_order_and_late_ones_are_left_out()
    {
        noteGroup[] groups = [Group(state_e.Intro, 0), Group(state_e.Note, 1000), Group(state_e.Dance, 2000), Group(state_e.Note, 3000, wait: 500)];
        FunkyFunkyTimeline steps = new(groups);
        Assert.Null(steps.Enter(999));
        // One call hands out one step at most, so two steps that are due together take two calls.
        Assert.Equal([groups[0], groups[1], null], new[] { steps.Enter(1000), steps.Enter(1016), steps.Enter(1033) });
        Assert.Equal(1, steps.Rounds);
        Assert.Equal([groups[2], groups[3], null], new[] { steps.Enter(3100), steps.Enter(3116), steps.Enter(3499) });
        Assert.Null(steps.Enter(3500));
        Assert.True(steps.IsOver);

        FunkyFunkyTimeline late = new(groups);
        late.Skip(1500);
        Assert.Null(late.Enter(1500));
        // The note at 1000 was skipped, but it still counts as a round.
        Assert.Equal((groups[2], 1), (late.Enter(2000), late.Rounds));

        static noteGroup Group(state_e state, int time, int wait = 0) => new() { State = state, Bgm_time = time, Wait_time = wait };
    }
}
