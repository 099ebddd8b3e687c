using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using dungeon_meta;
using dungeon_step_meta;
using result_code;

namespace Ardo.Content;

// The player's earlier choices: the last dungeon of each type, the use of tickets, and the automatic repetition of a nest.
public sealed partial class DungeonManager
{
    public const string LAST_ENTER_DUNGEON_PRESET = "{0}_Dungeon_{1}";

    const int NO_KEYS = 57226;

    AutoPlayDungeonInfo m_prevDungeonInfo = AutoPlayDungeonInfo.None;

    public int prevDungeonMetaId => m_prevDungeonInfo.dungeonMetaId;

    public bool prevDungeonUseTicket => m_prevDungeonInfo.useTicket;

    /// <summary>Whether the character repeats the last nest automatically.</summary>
    public bool bNestAutoPlay
    {
        get => m_prevDungeonInfo is { dungeonMetaId: > 0, dungeonStepId: > 0 } && Run.GetAutoPlayDungeonFlag(DungeonType_e.Nest);
        set
        {
            if (!value) m_prevDungeonInfo = AutoPlayDungeonInfo.None;
            Run.SetAutoPlayDungeonFlag(DungeonType_e.Nest, value);
        }
    }

    static long Character => DataManager.Instance.Player?.PcDbId ?? 0;

    public void SetPrevDungeonInfo(int dungeonMeta, int stepMeta, bool useTicket) => m_prevDungeonInfo = new(dungeonMeta, stepMeta, useTicket);

    /// <summary>
    /// Opens the dungeon window with the nest of the last run. If the player lacks the energy or items for another run, a message tells him, and the method
    /// returns false.
    /// </summary>
    public bool ChkAndPlayAutoNest()
    {
        if (MetaTable.Instance.Get<dungeon_data>(m_prevDungeonInfo.dungeonMetaId) is not { } dungeon || !ArdoEx.IsNestDungeon(dungeon.Type)) return false;
        if (MetaTable.Instance.Get<dungeon_step_data>(m_prevDungeonInfo.dungeonStepId) is not { } step) return false;
        EntryRequirements requirements = EntryRequirementsOf(dungeon, step);
        string why = EntryProblems.Of(requirements).Contains(ResultCode_e.NOT_ENOUGH_MONEY) ? LocalizeText.Translation(NO_KEYS)
            : EntryProblems.TextOf(requirements);
        if (why != "")
        {
            InGameNoticeUI.ShowFeedbackMessage(why);
            return false;
        }
        UIManager.Instance?.Open(eUI_TYPE.DungeonUI, new DungeonParam(dungeon.Type, dungeon.Meta_id));
        return true;
    }

    public static void SaveLastEnterDungeon(DungeonType_e type, int metaId)
    {
        if (metaId >= 1 && IsKind(type)) Preferences.Set(Key(type), metaId);
    }

    /// <summary>Returns the id of the last dungeon of this type; -1 for none.</summary>
    public static int GetLastEnterDungeon(DungeonType_e type) => IsKind(type) && Preferences.Has(Key(type)) ? Preferences.GetInt(Key(type)) : -1;

    /// <summary>Stores whether the player completes this dungeon instantly with a key.</summary>
    public static void SaveLastAbyssUseKey(int dungeonMeta, bool useKey) => Preferences.Set(Key(dungeonMeta), useKey ? 1 : -1);

    public static bool GetLastAbyssUseKey(int dungeonMeta) => Preferences.GetInt(Key(dungeonMeta)) > 0;

    static bool IsKind(DungeonType_e type) => type is > DungeonType_e._BEGIN and < DungeonType_e._END;

    internal static string Key(object what) => string.Format(LAST_ENTER_DUNGEON_PRESET, Character, what);

    readonly record struct AutoPlayDungeonInfo(int dungeonMetaId, int dungeonStepId, bool useTicket)
    {
        public static AutoPlayDungeonInfo None => new(-1, -1, useTicket: false);
    }
}
