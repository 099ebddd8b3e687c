namespace Ardo.Gallery.Scenes;

/// <summary>The five classes in their starting armour: men with the first weapon, women with the second.</summary>
public sealed class Classes : FigureScene
{
    protected override void Fill(Node world)
    {
        Place("character_select", world);
        Look(world, new(0, 1.5f, -6.9f), new(0, 1, 0), 40);
        for (int i = 0; i < Jobs.Length * 2; i++)
            Person(Jobs[i / 2], female: i % 2 == 1, weapon: 1 + i % 2 * 2, world, new((i - 4.5f) * .85f, 0, i % 2 * .6f), -25);
    }
}
