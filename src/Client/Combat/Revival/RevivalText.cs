using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;

namespace Ardo.Combat;

/// <summary>The texts of the revival window, and the rules for revivals.</summary>
/// <param name="First">The question, or the reason why the player can't revive.</param>
/// <param name="Count">The remaining revivals; empty where they aren't limited.</param>
readonly record struct RevivalText(string First, string Count)
{
    public const int NO_LIMIT = -1;

    const int OVER = 20833, WHAT_HELPS = 20834, STAY = 20835, LEFT = 20831, ENDLESS = 20821, STONES = 20829;

    public static int Left => DataManager.Instance.Player?[SyncVar.PC_DUNGEON_REVIVE_CNT] ?? 0;

    public static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>Whether the player can still revive. Only dungeons limit the number of revivals.</summary>
    public static bool IsPossible => !World.IsDungeon || Left != 0;

    /// <summary>Whether the player is in the time-space garden, which uses its own kind of revival stones.</summary>
    public static bool InTimeSpace => !World.IsFieldOrTown && DataManager.Instance.Access<Dungeon>().IsTimeSpace;

    public static int RevivalStoneCount => InTimeSpace ? ItemManager.GetWyrmholdRevialSoneTotalCount() : ItemManager.GetRevialStoneTotalCount();

    /// <summary>Whether the player can pay for a revival, with a stone or with diamonds.</summary>
    public static bool CanPay => RevivalStoneCount > 0 || DataManager.Instance.Player?[SyncVar.PC_DIAMOND] >= ItemManager.GetRevivaItemCost();

    public static string StoneCountText => LocalizeText.Translation(STONES, RevivalStoneCount);

    public static dungeon_step_meta.dungeon_step_data? Step => DataManager.Instance.Access<Dungeon>().DungeonStepMeta;

    static ConfigManager.Revive Rules => ConfigManager.Instance.config.revive;

    /// <summary>The question, with an additional hint if a boss killed the player.</summary>
    static string Question => LocalizeText.Translation(InTimeSpace ? Rules.ReviveDescriptionKey_Wyrmhold : Rules.ReviveDescriptionKey)
        + (BossHpTrigger.HasKilledPlayer ? "\n" + LocalizeText.Translation(WHAT_HELPS) : "");

    /// <summary>Why the player can't revive. In a team he is advised to stay, since everybody who is there gets the reward.</summary>
    static string Reason => LocalizeText.Translation(OVER)
        + (DataManager.Instance.Access<Party>().GetLoginPartyUserCount(exceptMe: true) > 0 ? "\n" + LocalizeText.Translation(STAY) : "");

    /// <summary>Returns the texts for the present zone; null where players can't revive.</summary>
    public static RevivalText? Here()
    {
        if (World.IsFieldOrTown) return new(Question, "");
        if (Step is not { } step) return null;
        string left = LocalizeText.Translation(LEFT);
        return Left switch
        {
            NO_LIMIT => new(Question, left + LocalizeText.Translation(ENDLESS)),
            0 => new(Reason, $"{left}[f71616]00[-]/{step.Revive_cnt:00}"),
            > 0 => new(Question, $"{left}{Left:00}[-]/{step.Revive_cnt:00}"),
            _ => null,
        };
    }
}
