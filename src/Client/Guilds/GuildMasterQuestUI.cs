using Ardo.Ui;
using ardo_define;

namespace Ardo.Guilds;

/// <summary>What there is to do for a guild; its master accepts it where it is handed out.</summary>
public sealed class GuildMasterQuestUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    public RowPool<GuildTask> m_reuseGrid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildMasterQuest;

    public override void Initialize()
    {
        On<Message.GuildPageRefresh>(OnRefresh);
        // The guild's window hears it too, and whoever was there first says it.
        On<Message.GuildQuestNotFound>(GuildQuestHandler.ShowNotFound);
    }

    public void Set(UIEmptyParam param) => OnRefresh();

    protected override void OnRefresh() => m_reuseGrid.Fill(GuildTask.All(QuestType_e.GuildQuest, offers: true));
}
