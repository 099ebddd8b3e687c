/*
 * Shows skill effects in a grid, each with its own character. Fill goes through Names and makes a
 * node for each name, which holds both the character and a copy of the effect's prefab. A derived
 * class changes the effects by overriding Names alone.
 */
using Ardo.Options;

namespace Ardo.Gallery.Scenes;

/// <summary>The effects of the skills for the first weapons, one row for each class. All characters look away from the camera.</summary>
public class SkillLooks : WorldScene
{
    const int COLUMNS = 7;

    public override float Seconds => .3f;

    protected virtual string[] Names =>
    [
        "ember_cut", "twin_arc", "ground_splitter", "ember_storm", "four_winds", "ploughed_field", "beacon_fall",
        "piercing_shot", "feather_step", "rain_of_arrows", "splitting_shot", "goose_step", "week_of_rain", "night_of_feathers",
        "frost_breath", "ember_rain", "falling_star", "deep_frost", "ash_for_supper", "its_sister", "winter_crown",
        "needle", "scarf_dance", "last_candle", "second_needle", "long_scarf", "smoke_only", "hundred_candles",
        "bell_stroke", "lamp_light", "shield_rush", "long_echo", "every_window", "both_doors", "great_bell",
    ];

    protected override void Fill(Node world)
    {
        Look(world, new(0, 16, -21), new(0, .6f, -1.6f), 50);
        Camera camera = world.GetBelow<Camera>()!;
        (camera.Clear, camera.Background) = (ClearMode.Color, new(.2f, .27f, .25f));
        foreach ((int i, string name) in Names.Index())
        {
            // Seven names make a row, so their order decides the place: index 8 has column 1 and
            // row 1, which gives x -10.4 and z 3.8. The row relies on the integer division coming
            // before the multiplication.
            Node place = new(name, world) { Position = new((i % COLUMNS - 3) * 5.2f, 0, 9 - i / COLUMNS * 5.2f) };
            Unit("npc/davo/davo_ingame", place, default, 0, "standing_idle01");
            string path = $"bundle/effect/prefabs/skill/fx_{name}";
            Engine.Assets.Load<Node>(path)!.Copy(place).GetOrAddComponent<FxClear>().Initialize(
                new(path, EffectPlayTypes.Loop, place, default, default, default, 0, bAttached: false, bUIEffect: false));
        }
    }
}
