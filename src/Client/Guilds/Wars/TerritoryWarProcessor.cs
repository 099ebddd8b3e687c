using ardo_define;

namespace Ardo.Guilds;

/// <summary>Controls the UI during a territory battle. Up to four guilds take part, so it has its own displays and no sudden death.</summary>
public sealed class TerritoryWarProcessor : GuildWarProcessor
{
    public override void UpdateBattle(Event_Zone_Step_e step)
    {
        if (step != Event_Zone_Step_e.SuddenDeath) base.UpdateBattle(step);
    }
}
