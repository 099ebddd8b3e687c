namespace Ardo.Gallery.Scenes;

/// <summary>The lobby, where the player chooses a character.</summary>
public sealed class Camp : WorldScene
{
    protected override void Fill(Node world)
    {
        Place("character_lobby", world);
        Unit("npc/mira/mira_ingame", Node.Find("player_point")!, default, 180, "standing_idle01");
    }
}
