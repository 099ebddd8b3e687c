using Ardo.Combat;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The button that appears on the main screen, in towns and fields, while a mini game is open.</summary>
public sealed class MinigameContentsOpenCheck : Component
{
    public Button m_btnOpen = null!;

    protected override void OnCreated()
    {
        m_btnOpen.Active = false;
        Node.GetAbove<UIBase2D>()?.On<Message.MinigameOpenCheck>(OnMinigameOpenCheck);
    }

    [Bound]
    void OnClickOpen() => InGameInfoContentManager.OpenShortCutMenu(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_EVENT);

    void OnMinigameOpenCheck() => m_btnOpen.Active = IsOffered;

    /// <summary>Whether a mini game is open now and the player has completed the quest that introduces them.</summary>
    internal static bool IsOffered => DataManager.Instance.Access<Data.World>().IsFieldOrTown
        && QuestManager.IsComplete(ConfigManager.Instance.config.minigame.Main_lock_Quest) && MiniGameManager.Instance.CheckActiveMinigame();
}
