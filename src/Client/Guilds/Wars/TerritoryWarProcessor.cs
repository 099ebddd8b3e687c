using ardo_define;

namespace Ardo.Guilds;

/// <summary>The fight for a beacon. Up to four guilds fight there, so it has boards of its own, and a draw is none.</summary>
public sealed class TerritoryWarProcessor : GuildWarProcessor
{
    public override void UpdateBattle(Event_Zone_Step_e step)
    {
        if (step != Event_Zone_Step_e.SuddenDeath) base.UpdateBattle(step);
    }
}
