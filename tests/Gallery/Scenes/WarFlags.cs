using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>Two flags of the guild war's map, captured by the blue and the red team.</summary>
public sealed class WarFlags() : PlaceScene("war_islets", "fen_dusk")
{
    protected override void People(Node world)
    {
        Look(world, new(6.5f, 3.6f, -41), new(12, 1.6f, -29), 52);
        Flag("blue", world, new(10, .4f, -31));
        Flag("red", world, new(15, .4f, -29));
        Person(JobType_e.Warrior, female: true, weapon: 1, world, new(11.8f, .45f, -33.6f), 210);
    }

    static void Flag(string colour, Node world, Vector3 place)
    {
        Unit($"gimmick/warflag/warflag_{colour}_ingame", world, place, 60, "standing_idle01");
        Engine.Assets.Load<Node>("bundle/effect/prefabs/common/fx_flag_" + colour)!.Copy(world).Position = place;
    }
}
