using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using dungeon_meta;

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
    void OnClickOpen()
    {
        if (!UIManager.CanOpen(eUI_TYPE.DungeonUI)) return;
        UIManager.Instance?.Open(eUI_TYPE.DungeonUI, new DungeonParam(DungeonType_e.SpecialWyrmhold));
    }

    void OnMinigameOpenCheck()
    {
        if (!DataManager.Instance.Access<Data.World>().IsFieldOrTown
            || !QuestManager.IsComplete(ConfigManager.Instance.config.minigame.Main_lock_Quest)) return;
        int level = MetaTable.Instance.All<minigame_meta.minigame_data>().Select(row => row.LimitLevel).DefaultIfEmpty().Min();
        m_btnOpen.Active = MiniGameManager.Instance.CheckActiveMinigame() && DataManager.Instance.Player?.Level >= level;
    }
}
