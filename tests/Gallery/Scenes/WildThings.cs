/*
 * Puts five monsters in a slanting row with a particle effect above each. The effects are written
 * as text, one setting to a line, which ParticleEffect.Parse reads when the scene is filled.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>Monsters, with particle effects of every shape above them.</summary>
public sealed class WildThings : WorldScene
{
    /// <summary>
    /// Paired by index with the units in Fill: with fewer than five entries the loop would fail,
    /// and further ones wouldn't show.
    /// </summary>
    static readonly string[] s_effects =
    [
        "burst 30\nduration .4\nloop\nlife .5 .9\nspeed 2 4\ngravity 6\nsize .12 > .03\ncolor FFF0C0 > FF8A30 > FF402000\nshape spark\nstretch .06",
        "rate 30\nloop\nlife 1 2\nspeed .5 1\nspread 20\nfrom .3\nsize .5 > 1\ncolor 50402080 > 60606000\ndim",
        "rate 20\nloop\nlife 2 3\nspeed .3 .6\nfrom 1\nsize .25\ncolor FF80A0\nshape leaf\nspin 200\ngravity .3",
        "rate 20\nloop\nlife 1 2\nspeed .5 .8\nfrom .5\nsize .3 > 0\ncolor 80C0FF\nshape star\nspin 100",
        "burst 1\nduration .5\nloop\nlife .8\nsize .2 > 2\ncolor 80FFC0 > 40FF8000\nshape ring",
    ];

    public override float Seconds => 1.2f;

    protected override void Fill(Node world)
    {
        Place("character_select", world);
        Look(world, new(0, 2.4f, -7), new(0, 1.5f, 0), 52);
        string[] units = ["mossling", "boar", "raider", "stalker", "keeper"];
        for (int i = 0; i < units.Length; i++)
        {
            // The row also runs back: the last monster stands at x 4.6 and z 2.4.
            Vector3 place = new((i - 2) * 2.3f, 0, i * .6f);
            Unit($"monster/{units[i]}/{units[i]}_ingame", world, place, 0, "standing_idle01");
            ParticleSystem particles = new Node("particles", world) { Position = place + new Vector3(0, 1.5f, 0) }.Add<ParticleSystem>();
            particles.Effect = ParticleEffect.Parse(units[i], s_effects[i]);
            // Comes after the effect is set, so that the restart runs with it.
            particles.Restart();
        }
    }
}
