using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using contentsmilestone_meta;

namespace Ardo.Progression;

/// <summary>Knows which contents of the game are open: by what the servers have opened, and by how far the player has come.</summary>
public sealed class ContentsOpenManager : Singleton<ContentsOpenManager>
{
    /// <summary>Contents without a condition are always open.</summary>
    public bool IsOpenContentsFromUIType(DisplayUIType_e type) =>
        GetContentsMilestoneData(type) is not { } row || (row.Milestone.IsReached() && IsMet(row));

    /// <summary>A new level, or what it opens, is being celebrated.</summary>
    public bool IsContentsOpenActionPlaying() =>
        UIManager.Instance is { } ui && (ui.IsOpenUI(eUI_TYPE.LevelUp) || ui.IsOpenUI(eUI_TYPE.ContentsOpen));

    /// <summary>From when on a content is open; none when it always was.</summary>
    public static contentsmilestone_data? GetContentsMilestoneData(DisplayUIType_e type) =>
        type is DisplayUIType_e._BEGIN or DisplayUIType_e._END
            ? null : MetaTable.Instance.All<contentsmilestone_data>().FirstOrDefault(row => row.Ui_type == type);

    static bool IsMet(contentsmilestone_data row) => row.Open_type switch
    {
        open_type_e.character_level => DataManager.Instance.Player?.Level >= row.Open_value,
        open_type_e.total_level =>
            DataManager.Instance.Access<Data.Account>().LobbyCharData.lobbyChars.Sum(character => character.Level) >= row.Open_value,
        open_type_e.quest => DataManager.Instance.Access<Quest>().IsComplete(row.Open_value),
        _ => false,
    };
}
