/*
 * Fills the overview page from the title model and handles the rewards for collecting titles.
 * Initialize connects the reward bar to OnRewardReceive, and UpdateMyInfo redraws the page from
 * the current data. A click on a reward sends a request only; the bar and the taken step change
 * when OnTitleRewardComplete gets the answer.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Wire;
using Ardo.World;
using ability_meta;
using ardo_define;
using ardo_msg;
using title_meta;

namespace Ardo.Progression;

/// <summary>
/// Overview of the player's titles: the active ones with their combat power, a preview of the displayed title, and the rewards for collecting titles.
/// </summary>
public sealed class TitleMyInfoLayer : Component
{
    const int POWER = 50027, NO_TITLE = 53009;

    /// <summary>
    /// Keeps the values strictly between the two markers, so a type added between them is included
    /// without a change here.
    /// </summary>
    static readonly TitleType_e[] s_kinds = [.. Enum.GetValues<TitleType_e>().Where(kind => kind is > TitleType_e._BEGIN and < TitleType_e._END)];

    public List<AppliedTitle> m_appliedTitle = [];
    public UIRewardProgressBar m_titleReward = null!;
    public Button m_btnDetailInfo = null!;
    public Label m_lCpName = null!, m_lCpValue = null!;
    public TitleDetailInfo m_detailInfo = null!;
    public CharacterStage m_playerView = null!;
    public Node m_objPreviewTitle = null!, m_objPreviewGuild = null!;
    public Sprite m_sprPreviewTitle = null!, m_sprPreviewGuild = null!;
    public Label m_lbPreviewTitle = null!, m_lbPreviewGuild = null!, m_lbPreviewName = null!;

    readonly TitleReward titleReward = new();

    static Title Titles => DataManager.Instance.Access<Title>();

    /// <summary>
    /// Evaluated anew at each use, so it follows the model. A type without an active title gives 0
    /// and is dropped.
    /// </summary>
    static IEnumerable<int> Active => s_kinds.Select(Titles.GetActiveTitleByType).Where(id => id != 0);

    public void Initialize() => m_titleReward.Initialize(OnRewardReceive);

    public void Show() => m_playerView.Show(static view => view.SetMy(bViewSystemCostume: false, LayerSet: true));

    public void UpdateMyInfo()
    {
        SetCPInfo();
        SetPreview();
        SetRewardCount();
        foreach (AppliedTitle title in m_appliedTitle) title.Refresh();
    }

    /// <summary>Shows name and title as other players see them.</summary>
    public void SetPreview()
    {
        if (DataManager.Instance.Player is not { } player) return;
        title_data? worn = MetaTable.Instance.Get<title_data>(player.Title);
        m_objPreviewTitle.Active = worn is not null;
        m_sprPreviewTitle.SpriteName = worn?.Title_resource ?? "";
        m_lbPreviewTitle.Text = Title.GetTitleNameColor(player.Title) ?? "";
        m_lbPreviewName.Text = Label.Escape(player.UnitName);
        // The unit comes from the world and may be missing while the player's data exist. The
        // guild is then hidden and the name keeps its color.
        UnitData? unit = UnitManager.Instance?.PC?.p_UnitData;
        SetGuild(unit);
        if (unit is not null && UnitNameColor.Premium(unit) is { } color) m_lbPreviewName.Color = color;
    }

    public void OnTitleRewardComplete(Message.TitleRewardComplete message)
    {
        // Recording the step first also clears the badge flag in TitleReward, so that a further
        // reached step can add a badge again.
        titleReward.CompleteReward(message.step);
        MailRewardDirectUI.ShowRewardPopup(message.conductMetaId, m_titleReward.GetTakenReward(), message.step);
        m_titleReward.SetTakeReward(message.step, bPlayTween: false);
    }

    void SetGuild(UnitData? unit)
    {
        m_objPreviewGuild.Active = unit is { GuildDbId: not 0 };
        if (unit is { GuildDbId: not 0 })
            GuildMarks.ShowHouse(m_sprPreviewGuild, m_lbPreviewGuild, (unit.GuildName, unit[SyncVar.UNIT_GUILD_EMBLEM]),
                (unit.AllianceName, unit[SyncVar.UNIT_ALLIANCE_EMBLEM]));
    }

    void SetCPInfo()
    {
        // Depends on the titles counted in the model, not on the active ones: with 5 titles and
        // none active, the power is shown as 0.
        bool any = Titles.TotalCount > 0;
        m_lCpName.Text = LocalizeText.Translation(any ? POWER : NO_TITLE);
        m_lCpValue.Active = any;
        m_btnDetailInfo.DisabledReason = any ? "" : LocalizeText.Translation(NO_TITLE);
        int power = Active.Sum(id => MetaTable.Instance.Get<ability_data>(MetaTable.Instance.Get<title_data>(id)?.Ability_meta_id ?? 0)?.Combat_power ?? 0);
        m_lCpValue.Text = UiFormat.Number(power);
    }

    void SetRewardCount()
    {
        // Called only on a difference, because CompleteReward also clears the flag that keeps the
        // badge from being added twice; at each refresh it would add another one. It must come
        // before SetRewardStep, which compares the reached step with the taken one.
        if (titleReward.RewardCompleteStep != Titles.Step) titleReward.CompleteReward(Titles.Step);
        titleReward.SetRewardStep(Titles.TotalCount);
        m_titleReward.SetData(TitleReward.MetaId, titleReward.RewardCompleteStep, Titles.TotalCount);
    }

    /// <summary>Requests the rewards of all reached steps.</summary>
    void OnRewardReceive()
    {
        // If step 1 was taken and step 3 is reached, a single request is sent, and it names step
        // 3.
        if (!titleReward.IsReward || NetworkManager.Instance is not { } network) return;
        network.WaitFor(Id_e.sa_conduct_reward);
        network.cq_conduct_reward(TitleReward.MetaId, titleReward.RewardStep, 0, ConductReward_e.TitleList, default, default);
    }

    [Bound]
    void ShowDetailInfo() => m_detailInfo.Open([.. Active]);
}
