using Ardo.Ui;
using ardo_define;

namespace Ardo.Guilds;

/// <summary>What there is to do for a guild; its master accepts it where it is handed out.</summary>
public sealed class GuildMasterQuestUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    public RowPool<GuildQuestProgress> m_reuseGrid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildMasterQuest;

    public override void Initialize()
    {
        On<Message.GuildPageRefresh>(OnRefresh);
        // The guild's window hears it too, and whoever was there first says it.
        On<Message.GuildQuestNotFound>(GuildQuestHandler.ShowNotFound);
    }

    public void Set(UIEmptyParam param)
    {
        m_reuseGrid.Fill([]);
        OnRefresh();
    }

    /// <summary>What is accepted stays where it was, so that the next press finds the next quest.</summary>
    protected override void OnRefresh()
    {
        List<int> places = [.. m_reuseGrid.Data.Select(task => task.Row.Meta_id)];
        m_reuseGrid.Fill(GuildQuestProgress.All(QuestType_e.GuildQuest, offers: true).OrderBy(task => (uint)places.IndexOf(task.Row.Meta_id)));
    }
}
