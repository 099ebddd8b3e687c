namespace Ardo.Gallery.Scenes;

/// <summary>The frogs beside the entrance of the zone "fen", which applaud players.</summary>
public sealed class FenFrogs() : PlaceScene("fen", "fen_day")
{
    public override float Seconds => 1.125f;

    protected override void People(Node world) => Look(world, new(3.6f, .9f, -38.4f), new(7.4f, 0, -37.3f), 40);
}
