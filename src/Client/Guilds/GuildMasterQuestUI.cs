using Ardo.Ui;
using ardo_define;

namespace Ardo.Guilds;

/// <summary>Lists the available guild quests, which the guild master can accept here.</summary>
public sealed class GuildMasterQuestUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    public RowPool<GuildQuestProgress> m_reuseGrid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildMasterQuest;

    public override void Initialize()
    {
        On<Message.GuildPageRefresh>(OnRefresh);
        // The guild window handles this message, too. The window that was opened first shows the notice.
        On<Message.GuildQuestNotFound>(GuildQuestHandler.ShowNotFound);
    }

    public void Set(UIEmptyParam param)
    {
        m_reuseGrid.Fill([]);
        OnRefresh();
    }

    /// <summary>Updates the list. Accepted quests keep their place, so that the next click hits the expected quest.</summary>
    protected override void OnRefresh()
    {
        List<int> places = [.. m_reuseGrid.Data.Select(task => task.Row.Meta_id)];
        m_reuseGrid.Fill(GuildQuestProgress.All(QuestType_e.GuildQuest, offers: true).OrderBy(task => (uint)places.IndexOf(task.Row.Meta_id)));
    }
}
