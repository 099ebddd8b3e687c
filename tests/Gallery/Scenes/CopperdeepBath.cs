using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The hot spring of "copperdeep", with a character in the water.</summary>
public sealed class CopperdeepBath : Copperdeep
{
    protected override void Fill(Node world)
    {
        Place("copperdeep", world);
        Person(JobType_e.Sorceress, female: true, weapon: 1, world, On(12, 4.2f), 250);
        Look(world, new(5.4f, 4.6f, -1.5f), new(13, 0.2f, 5), 54);
    }
}
