using characterlevel_meta;
using money_meta;

namespace Ardo.Realm.Crafts;

/// <summary>Restores the energy that crafting, dungeons and matches use, online and offline.</summary>
public sealed class Energy(GameServer server) : IFeature
{
    static readonly TimeSpan s_pace = TimeSpan.FromMinutes(3), s_looksAgain = TimeSpan.FromSeconds(5);

    public void Register(RequestHandlers handlers)
    {
        server.Scheduler.Every(s_looksAgain, () =>
        {
            foreach (Avatar avatar in server.Avatars)
                Refill(avatar.Character);
        });
        // Also check when a character goes offline, so that the recovery starts even if energy was used just before.
        server.WentOffline += Refill;
    }

    /// <summary>Returns a character's maximum energy, from its level and its stat bonuses.</summary>
    public static int MaxOf(Character character, GameData data) =>
        data.Find<characterlevel_data>(character.Level) is { } level
            ? level.MaxEnergy + (int)Stats.BonusesOf(character, data)[StatType_e.MaxEnergyAdd] : int.MaxValue;

    void Refill(Character character)
    {
        EnergyState energyState = character.Get<EnergyState>();
        if (character.Energy >= MaxOf(character, server.Data))
        {
            energyState.Counted = default;
            return;
        }
        if (energyState.Counted == default)
            energyState.Counted = server.Now;
        long gained = (server.Now - energyState.Counted).Ticks / s_pace.Ticks;
        if (gained < 1)
            return;
        energyState.Counted += gained * s_pace;
        server.Wallet.Earn(character, money_type_e.energy, gained);
    }

    /// <summary>The time up to which energy has been restored; the default value while the energy is full.</summary>
    [StoredAs("Rest")]
    public sealed class EnergyState
    {
        [PastDate]
        public DateTime Counted { get; set; }
    }
}
