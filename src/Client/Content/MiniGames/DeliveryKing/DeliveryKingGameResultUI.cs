/*
 * Presents the final list of players that DeliveryKingGameProcessor hands to Set. From that list
 * Set fills the rows, places the players on the result stage by score, and sums the team's total,
 * which then selects reward and grade. The stage is held from the first Set until Destroy disposes
 * of it. Back and the exit button take the same way out.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using item_meta;
using itempath_meta;
using minigame_meta;
using reward_meta;

namespace Ardo.Content;

/// <summary>The result of "delivery king": the team's score, the reward, and each player's deliveries.</summary>
public sealed class DeliveryKingGameResultUI : UIBase2D, IUIParam<DeliveryKingGameResultUI.DeliveryKingameResultParam>
{
    /// <summary>Icons of the grades, by reward step.</summary>
    static readonly string[] s_grades = ["icon_grade_b", "icon_grade_a", "icon_grade_s"];

    public Label m_lbGrade = null!, m_lbTeamScore = null!, m_lbTotalReward = null!;
    public Button m_btnExit = null!;
    public List<DeliveryKingUser> m_userList = [];

    ResultStage? m_stage;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DeliveryKingGameResult;

    public override void Destroy()
    {
        m_stage?.Dispose();
        m_stage = null;
    }

    public void Set(DeliveryKingameResultParam param)
    {
        // Rows follow the order of the list, where the player himself comes first, not the
        // ranking. Rows without a player get null and hide themselves.
        for (int i = 0; i < m_userList.Count; i++) m_userList[i].Set(param.userList.ElementAtOrDefault(i));
        // A repeated Set keeps the stage it already holds, so that Destroy has just one to dispose
        // of.
        m_stage ??= ResultStage.Find();
        m_stage?.ShowAmong(param.userList.OrderByDescending(user => user.nScore).Select(user => user.nInstanceId));
        int total = param.userList.Sum(user => user.nScore);
        m_lbTeamScore.Text = UiFormat.Number(total);
        List<minireward> rewards = DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Rewards ?? [];
        // Both bounds are inclusive, and the index serves rewards and s_grades alike. With steps 0
        // to 99 and 100 to 199, a total of 100 gives step 1 and "icon_grade_a".
        int step = rewards.FindIndex(reward => total >= reward.Min_value && total <= reward.Max_value);
        if (step < 0) return;
        m_lbTotalReward.Text = UiFormat.Number(
            MetaTable.Instance.Get<reward_data>(rewards[step].Reward_meta_id)?.Reward_type_value_list?.FirstOrDefault()?.Value ?? 0);
        m_lbGrade.ShowGrade(s_grades.ElementAtOrDefault(step) ?? "");
    }

    public override eBACK_TYPE Back()
    {
        onClickExit();
        return eBACK_TYPE.FALSE;
    }

    [Bound]
    void onClickExit() => RunExit.Ask();

    /// <summary>
    /// Holds the processor's own list. The processor's Release assigns a new list instead of
    /// clearing this one, so the result stays intact.
    /// </summary>
    public sealed record DeliveryKingameResultParam(List<DeliveryKingUserData> userList);

    /// <summary>A player's row, with the icon of his pet.</summary>
    public sealed class DeliveryKingUser
    {
        public Node m_objRow = null!;
        public TextureWidget texIcon = null!;
        public Label userName = null!, userScore = null!;

        public int nInstanceId { get; private set; }

        public void Set(DeliveryKingUserData? user)
        {
            m_objRow.Active = user is not null;
            if (user is null) return;
            nInstanceId = user.nInstanceId;
            userName.Text = Label.Escape(user.Name);
            userScore.Text = UiFormat.Number(user.nScore);
            // Goes from the pet's item to its path row and takes the first icon. A gap anywhere in
            // this chain gives null, which hides the icon below.
            string? icon = MetaTable.Instance.Get<itempath_data>(MetaTable.Instance.Get<item_data>(user.nPetItemMetaId)?.Itempath_meta_id
                ?? 0)?.Path_infos?.FirstOrDefault()?.Icon_path;
            texIcon.Active = !string.IsNullOrEmpty(icon);
            if (texIcon.Active) texIcon.Texture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_ITEM_PATH + icon, bErrorLog: true);
        }
    }
}
