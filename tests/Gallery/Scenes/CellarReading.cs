/*
 * Adds one sorceress to the dungeon "reading_room" and looks past her towards the far end,
 * slightly upwards.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The dungeon "reading_room".</summary>
public sealed class CellarReading() : CellarScene("reading_room")
{
    protected override void People(Node world)
    {
        Hero(JobType_e.Sorceress, true, 1, world, new(.2f, 0, -6.4f), 192, "standing_idle01", .4f);
        Look(world, new(-1.4f, 2.6f, -13.2f), new(.6f, 3.8f, 10), 62);
    }
}
