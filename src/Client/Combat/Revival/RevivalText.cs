using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;

namespace Ardo.Combat;

/// <summary>What a fallen player reads: how often he may still stand up, and the stones he holds for it.</summary>
/// <param name="First">The question, or why there is none.</param>
/// <param name="Count">How often is left; empty where nobody counts.</param>
readonly record struct RevivalText(string First, string Count)
{
    public const int NO_LIMIT = -1;

    const int ASK = 20825, OVER = 20833, WHAT_HELPS = 20834, LEFT = 20831, ENDLESS = 20821, STONES = 20829;

    public static int Left => DataManager.Instance.Player?[SyncVar.PC_DUNGEON_REVIVE_CNT] ?? 0;

    public static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>Only dungeons run out of revivals.</summary>
    public static bool IsPossible => !World.IsDungeon || Left != 0;

    /// <summary>The dungeons outside time have stones of their own.</summary>
    public static bool InTimeSpace => !World.IsFieldOrTown && DataManager.Instance.Access<Dungeon>().IsTimeSpace;

    public static int StonesHeld => InTimeSpace ? ItemManager.GetWyrmholdRevialSoneTotalCount() : ItemManager.GetRevialStoneTotalCount();

    /// <summary>Whoever has no stone may give diamonds.</summary>
    public static bool CanPay => StonesHeld > 0 || DataManager.Instance.Player?[SyncVar.PC_DIAMOND] >= ItemManager.GetRevivaItemCost();

    public static string Stones => LocalizeText.Translation(STONES, StonesHeld);

    public static dungeon_step_meta.dungeon_step_data? Step => DataManager.Instance.Access<Dungeon>().DungeonStepMeta;

    /// <summary>Whoever a great foe has felled reads what helps.</summary>
    static string Question => LocalizeText.Translation(ASK) + (BossHpTrigger.HasKilledPlayer ? "\n" + LocalizeText.Translation(WHAT_HELPS) : "");

    /// <summary>The words for the place where the player lies; none where nobody stands up again.</summary>
    public static RevivalText? Here()
    {
        if (World.IsFieldOrTown) return new(Question, "");
        if (Step is not { } step) return null;
        string left = LocalizeText.Translation(LEFT);
        return Left switch
        {
            NO_LIMIT => new(Question, left + LocalizeText.Translation(ENDLESS)),
            0 => new(LocalizeText.Translation(OVER), $"{left}[f71616]0[-]/{step.Revive_cnt}"),
            > 0 => new(Question, $"{left}{Left}[-]/{step.Revive_cnt}"),
            _ => null,
        };
    }
}
