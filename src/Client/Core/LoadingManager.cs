using Ardo.Data;
using loading_meta;

namespace Ardo.Core;

/// <summary>The small 3D scene of the loading screen, in which the player's character runs.</summary>
public sealed class LoadingManager : AutoSingletonMB<LoadingManager>
{
    static string QuestKey => $"Loading_MainQuest_{DataManager.Instance.Access<Data.Account>().CharacterName}";

    /// <summary>The whole scene; shown while it is active.</summary>
    public Node? m_objectRoot { get; set; }

    /// <summary>The copy of the player's character.</summary>
    public Node? m_player { get; set; }

    /// <summary>A scene was prepared that the next scene change may show.</summary>
    public bool bShowPlayer { get; set; }

    /// <summary>What is told when nothing else fits.</summary>
    public loading_data? DefaultLoadingMeta => MetaTable.Instance.GetContainerIter<loading_data>().Select(row => row.Value)
        .FirstOrDefault(row => row.ConditionType == ConditionType_e.ENTER_FIELD && row.MainQuest_list?.Contains(0) == true);

    public bool IsShowPlayer => m_objectRoot is { Active: true };

    /// <summary>Shows the scene, if one was prepared since the last time.</summary>
    public void ShowPlayer()
    {
        if (bShowPlayer && m_player.Live() is not null) m_objectRoot?.Active = true;
        bShowPlayer = false;
    }

    public void HidePlayer()
    {
        if (m_player.Live() is not null) m_objectRoot?.Active = false;
    }

    /// <summary>Remembers how far the character is in the story.</summary>
    public static void SaveMainQuestMetaId(int questMetaId) => Preferences.Set(QuestKey, questMetaId);

    public static int GetMainQuestMetaId() => Preferences.GetInt(QuestKey);
}
