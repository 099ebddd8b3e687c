/*
 * Places an archer, an npc and a goose in the river of "field01" and looks at them from close by.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>Units that wade through the river of the first field.</summary>
public sealed class Ford : FigureScene
{
    protected override void Fill(Node world)
    {
        Place("field01", world);
        Look(world, new(2, 1.6f, -11.5f), new(4.2f, -.2f, -4.4f), 44);
        // All three units share the height -1.12, so a change of the depth has to be made in each
        // call.
        Pose(Person(JobType_e.Archer, female: true, weapon: 1, world, new(4, -1.12f, -5), 200), "run_front", .2f);
        Unit("npc/mira/mira_ingame", world, new(5.6f, -1.12f, -3.6f), 170, "idle01");
        Unit("animal/goose/goose_ingame", world, new(2.4f, -1.12f, -3.4f), 150, "idle01");
    }
}
