/*
 * Poses two fighters a few steps apart and turned 180 degrees from each other (254 and 74), one in
 * the middle of an attack and the other idle.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>A duel in the colosseum at night.</summary>
public sealed class TheRound() : PlaceScene("round", "night")
{
    protected override void People(Node world)
    {
        Look(world, new(0, 6.6f, -23.5f), new(0, 4.9f, 0), 47);
        Pose(Person(JobType_e.Warrior, female: false, weapon: 1, world, new(-2.2f, 0, -3.9f), 254), "attack01", .25f);
        Pose(Person(JobType_e.Assassin, female: true, weapon: 1, world, new(1.4f, 0, -3.1f), 74), "idle01", .5f);
    }
}
