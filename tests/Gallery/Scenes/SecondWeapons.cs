namespace Ardo.Gallery.Scenes;

/// <summary>Each class attacking with its second weapon, and behind it the same class drawing the weapon.</summary>
public sealed class SecondWeapons : FigureScene
{
    static readonly (string Clip, float Time)[] s_blows =
        [("attack01", .27f), ("attack01", .42f), ("attack01", .36f), ("attack03", .33f), ("cast01", .44f)];

    protected override void Fill(Node world)
    {
        Place("character_select", world);
        Look(world, new(0, 3.4f, -6.5f), new(0, 1, .8f), 40);
        for (int i = 0; i < Jobs.Length; i++)
        {
            Pose(Person(Jobs[i], female: false, weapon: 4, world, new((i - 2) * 1.6f - .3f, 0, -.6f), -60), s_blows[i].Clip,
                s_blows[i].Time);
            Pose(Person(Jobs[i], female: true, weapon: 3, world, new((i - 2) * 2 + .3f, 0, 2.4f), -60), "swap", .08f + i * .08f);
        }
    }
}
