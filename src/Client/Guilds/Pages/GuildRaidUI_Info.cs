using Ardo.Assets;
using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using dungeon_meta;
using dungeon_step_meta;
using guild_meta;

namespace Ardo.Guilds.Pages;

/// <summary>
/// The guild raid page. The master or a deputy opens a step with guild keys; then all members can enter it as often as they like until its time is over.
/// </summary>
public sealed class GuildRaidUI_Info : GuildBase
{
    /// <summary>Seconds between requests for the raid's state. The server doesn't report when players enter or leave.</summary>
    const float ASK_AGAIN = 10;

    const int RAID = 57109, OPEN_FOR = 57191, CLOSED = 52000311, CLEARED = 52000312, TRIES = 52000313, INSIDE = 52000314, STEP_BEFORE = 52000315;
    const int OFFICERS_ONLY = 52000201, GUILD_LEVEL = 57179, LEVEL = 52086;

    public RowPool<GuildRaidUI_InfoStepItem.CellData> m_reuseGrid = null!;
    public RowPool<DungeonUI_InfoRewardItem.Chance> m_reuseGridReward = null!;
    public Node m_objRootStepInfo = null!;
    public TextureWidget m_textureDungeon = null!;
    public Label m_lbStepTitle = null!, m_lbStepDesc = null!, m_lbRecommededCP = null!, m_lbCurrentCP = null!;

    /// <summary>The first label shows the step's state, remaining time and number of players inside; the second one how often the step was opened.</summary>
    public Label m_lbState = null!, m_lbTries = null!;

    /// <summary>Buttons to open the step for its price, and to enter an open step.</summary>
    public Button m_btnEnterSummon = null!, m_btnEnter = null!;

    public Label m_lbEnterSummonCount = null!;

    /// <summary>Shown instead of the buttons when the player can't enter.</summary>
    public Node m_objEnterDisable = null!;

    public Label m_lbEnterDisable = null!;

    bool m_isOpen;

    /// <summary>The raid whose steps are listed; null for the first one.</summary>
    dungeon_data? m_dungeonMeta;

    public override int Title => RAID;

    public override DisplayUIType_e Assets => DisplayUIType_e.GuildRaid;

    GuildRaidUI_InfoStepItem.CellData Chosen => m_reuseGrid.ChosenData;

    public override void Refresh()
    {
        if ((m_dungeonMeta ?? GuildManager.ListRaidDungeonMeta.FirstOrDefault()) is not { } raid) return;
        m_reuseGrid.Fill((raid.Step_meta_ids ?? []).Select(MetaTable.Instance.Get<dungeon_step_data>).OfType<dungeon_step_data>()
            .Where(step => step.Milestone.IsReached()).Select((step, i) => new GuildRaidUI_InfoStepItem.CellData(raid, step, i)));
        if (!m_reuseGrid.HasChosen) m_reuseGrid.Choose(_ => true);
        ShowStep();
    }

    protected override void Open()
    {
        m_reuseGrid.Fill([]);
        On(m_reuseGrid.Chosen, _ => ShowStep());
        On<Message.GuildRaidUpdateRoomList>(Refresh);
        On<Message.GuildRaidSelectItem>(message =>
        {
            m_dungeonMeta = message.dungeonMeta;
            Refresh();
        });
        Repeat(1, ShowTime);
        Repeat(ASK_AGAIN, () => NetworkManager.Instance?.cq_guild_raid_list());
    }

    void ShowStep()
    {
        m_objRootStepInfo.Active = m_reuseGrid.HasChosen;
        if (!m_reuseGrid.HasChosen) return;
        dungeon_step_data step = Chosen.Step;
        m_textureDungeon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(
            $"{ConfigData.IMAGE_DUNGEON_PATH}{Chosen.Dungeon.Dungeon_image}_{Chosen.Index + 1}");
        (m_lbStepTitle.Text, m_lbStepDesc.Text) = (Chosen.Dungeon.Title ?? "", Chosen.Dungeon.Desc ?? "");
        m_lbRecommededCP.Text = DungeonManager.GetRecommendedCP(DungeonManager.Power, step.Recommended_cp);
        m_lbCurrentCP.Text = UiFormat.Number(DungeonManager.Power);
        m_reuseGridReward.Fill(DungeonUI_InfoRewardItem.Chance.Of(step.Reward_meta_id, useRate: false));
        m_isOpen = Chosen.IsOpen;
        string closed = GetReason();
        (m_objEnterDisable.Active, m_lbEnterDisable.Text) = (closed != "", closed);
        (m_btnEnter.Active, m_btnEnterSummon.Active) = (closed == "" && m_isOpen, closed == "" && !m_isOpen);
        m_btnEnterSummon.DisabledReason = Guilds.CheckPermission(GuildMemberGrade_e.SemiMaster) ? "" : LocalizeText.Translation(OFFICERS_ONLY);
        m_lbEnterSummonCount.Text = UiFormat.Number(step.Need_money_count);
        m_lbTries.Text = LocalizeText.Translation(TRIES, Chosen.Room?.Play_count ?? 0);
        ShowState();
    }

    void ShowState() => m_lbState.Text =
        m_isOpen
            ? $"{LocalizeText.Translation(OPEN_FOR, UiFormat.LongClock(Chosen.Left))} "
                + $"{LocalizeText.Translation(INSIDE, Chosen.Room!.Guild_raid_player_count)}"
        : LocalizeText.Translation(Chosen.IsCleared ? CLEARED : CLOSED);

    /// <summary>Updates the remaining time; when it is over, the step changes to closed.</summary>
    void ShowTime()
    {
        if (!m_reuseGrid.HasChosen) return;
        if (m_isOpen == Chosen.IsOpen) ShowState();
        else Refresh();
    }

    /// <summary>Returns why the player can't enter this step; empty if there is no reason.</summary>
    string GetReason() =>
        Chosen.IsGuildTooYoung ? LocalizeText.Translation(GUILD_LEVEL, GuildManager.GetUnlockLevel(GuildUnlockType_e.Nest, Chosen.Dungeon.Meta_id))
        : Chosen.IsLocked ? LocalizeText.Translation(STEP_BEFORE)
        : DataManager.Instance.Player?.Level < Chosen.Step.LimitLevel ? LocalizeText.Translation(LEVEL, Chosen.Step.LimitLevel)
        : "";

    [Bound]
    void OnClickSummon()
    {
        dungeon_step_data step = Chosen.Step;
        if (GuildManager.CheckWaitAndShowMessage())
            UIManager.Instance?.Open<GuildRaidUI_EnterPopup, GuildRaidUI_EnterPopup.PopupParam>(eUI_TYPE.GuildRaidEnterPopup, new(step, () => EnterRaid(step)));
    }

    [Bound]
    void OnClickEnter()
    {
        if (GuildManager.CheckWaitAndShowMessage()) EnterRaid(Chosen.Step);
    }

    static void EnterRaid(dungeon_step_data step) => NetworkManager.Instance?.cq_guild_raid_enter(step.Zone_meta_id, step.Meta_id);
}
