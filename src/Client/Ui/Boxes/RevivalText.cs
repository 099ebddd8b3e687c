using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;

namespace Ardo.Ui;

/// <summary>What a fallen player reads: how often he may still stand up, and the stones he holds for it.</summary>
/// <param name="First">The question, or why there is none.</param>
/// <param name="Count">How often is left; empty where nobody counts.</param>
/// <param name="Stones">The stones he holds.</param>
/// <param name="Limited">The stones matter.</param>
readonly record struct RevivalText(string First, string Count, string Stones, bool Limited)
{
    const int ASK = 20825, OVER = 20833, LEFT = 20831, NO_LIMIT = 20821, STONES = 20829;

    /// <summary>−1 without a limit.</summary>
    public static int Left => DataManager.Instance.Player?[SyncVar.PC_DUNGEON_REVIVE_CNT] ?? 0;

    /// <summary>The words for the place where the player lies; none where nobody stands up again.</summary>
    public static RevivalText? Here()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        string stones = LocalizeText.Translation(STONES, ItemManager.GetItemTotalCount(ItemManager.GetRevivaItemId()));
        if (world.IsFieldOrTown) return new(LocalizeText.Translation(ASK), "", stones, true);
        if (!world.IsDungeon) return null;
        if (DataManager.Instance.Access<Dungeon>().DungeonStepMeta is not { } step)
        {
            Debug.LogError("dungeonData == null || dungeonData.DungeonStepMeta == null");
            return null;
        }
        string left = LocalizeText.Translation(LEFT);
        return Left switch
        {
            -1 => new(LocalizeText.Translation(ASK), left + LocalizeText.Translation(NO_LIMIT), stones, false),
            0 => new(LocalizeText.Translation(OVER), $"{left}[f71616]{0:00}[-]/{step.Revive_cnt:00}", stones, true),
            > 0 => new(LocalizeText.Translation(ASK), $"{left}{Left:00}[-]/{step.Revive_cnt:00}", stones, true),
            _ => null,
        };
    }
}
