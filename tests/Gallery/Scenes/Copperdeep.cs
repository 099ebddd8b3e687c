using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The main street of the zone "copperdeep" at noon, from its upper end.</summary>
public class Copperdeep : FigureScene
{
    public override float Seconds => 5;

    protected override void Fill(Node world)
    {
        Place("copperdeep", world);
        People(world);
        Look(world, new(-2, 5.5f, -43.4f), new(.6f, 7.2f, -8), 54);
    }

    protected static void People(Node world)
    {
        Person(JobType_e.Warrior, female: false, weapon: 1, world, On(-1.5f, -34.4f), 185);
        Person(JobType_e.Sorceress, female: true, weapon: 1, world, On(.7f, -32), 150);
        Unit("monster/raider/raider_ingame", world, On(5.2f, -18.4f), 60, "idle01");
        Unit("monster/raider/raider_ingame", world, On(-2.4f, -14), 310, "idle01");
    }

    /// <summary>Returns the point of the ground at this position, or height 0 where there is no ground.</summary>
    protected static Vector3 On(float x, float z) =>
        Physics.Cast(new(new(x + .013f, 9, z + .017f), -Vector3.UnitY), 20, Layers.Mask("Background_Terrain"), out Hit hit) ? hit.Point : new(x, 0, z);
}
