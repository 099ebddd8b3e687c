using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using questInfo_meta;
using reward_meta;
using rewardstep_meta;

namespace Ardo.Items;

/// <summary>Shows the rewards that the player has just received.</summary>
public sealed class MailRewardDirectUI : UIBase2D, IUIParam<MailRewardDirectUI.MailRewardDirectParam>
{
    const int GAP = 88, RECEIVED = 71110;

    public ScrollView m_scrollView = null!;
    public RewardItem m_rewardItem = null!;
    public Button m_btnConfirm = null!;
    public Label m_lbTitle = null!;

    readonly List<RewardItem> m_listItem = [];

    /// <summary>Rewards that arrive while the window is open are shown one after the other.</summary>
    readonly Queue<MailRewardDirectParam> m_queue = new();

    MailRewardDirectParam m_param;
    bool m_bShowing;

    /// <summary>Where the rewards come from.</summary>
    public enum eType
    {
        Mail = 0,
        Fish = 1,
        Quest = 2,
        Etc = 3,
        Monthly = 4,
        Dungeon = 5,
        PetInvestigate = 6,
    }

    public static void Show(MailRewardDirectParam param) =>
        UIManager.Instance?.Open<MailRewardDirectUI, MailRewardDirectParam>(eUI_TYPE.MailRewardDirect, param);

    /// <summary>Shows the rewards of a table row.</summary>
    public static void ShowRow(int nRewardMetaId)
    {
        if (MetaTable.Instance.Get<reward_data>(nRewardMetaId)?.Reward_type_value_list is { } rewards)
            Show(new(eType.Etc, ListRewardType: rewards));
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.MailRewardDirect;

    public override void Initialize()
    {
        m_rewardItem.Node.Active = false;
    }

    /// <summary>The back key also confirms.</summary>
    public override eBACK_TYPE Back()
    {
        OnClickConfirm();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>Also requests rewards if the window closes before the player has confirmed them.</summary>
    protected override void OnClose()
    {
        if (m_bShowing) Confirm();
        m_bShowing = false;
        base.OnClose();
    }

    /// <summary>Shows rewards as soon as the player has confirmed the rewards that were shown before.</summary>
    public void Set(MailRewardDirectParam param)
    {
        m_queue.Enqueue(param);
        if (!m_bShowing) ShowNext();
    }

    /// <summary>Shows the next rewards. Empty ones are confirmed at once.</summary>
    void ShowNext()
    {
        m_bShowing = false;
        while (!m_bShowing && m_queue.TryDequeue(out m_param))
        {
            RewardItem.IRewardData[] rewards = [.. m_param.Rewards()];
            m_bShowing = rewards.Length > 0;
            if (m_bShowing) Show(rewards);
            else Confirm();
        }
        if (m_bShowing) return;
        SelfClose();
        // Shows the rewards that the player has taken from mails while this window was open.
        if (DataManager.Instance.Access<MailBox>().Taken.Count > 0) MessageSender.Instance.MailBoxShowDirect();
    }

    void Confirm()
    {
        if (m_param.bSendReward) NetworkManager.Instance?.cq_quest_reward(m_param.bQuestMetaId);
    }

    void Show(RewardItem.IRewardData[] rewards)
    {
        m_lbTitle.Text = LocalizeText.Translation(m_param.Title == 0 ? RECEIVED : m_param.Title);
        while (m_listItem.Count < rewards.Length) m_listItem.Add(m_rewardItem.Node.Copy(m_scrollView.Node).Get<RewardItem>()!);
        for (int i = 0; i < m_listItem.Count; i++)
        {
            m_listItem[i].Node.Active = i < rewards.Length;
            if (i < rewards.Length) m_listItem[i].Set(rewards[i]);
        }
        m_scrollView.ShowRow(m_listItem.GetRange(0, rewards.Length), GAP, GAP);
    }

    /// <summary>Shows the rewards of the steps after <paramref name="taken"/> up to <paramref name="get"/>.</summary>
    /// <param name="conductMetaId">Id of a quest with step rewards, or of the row with the steps.</param>
    public static void ShowRewardPopup(int conductMetaId, int taken, int get)
    {
        int id = MetaTable.Instance.Get<questInfo_data>(conductMetaId)?.Rewardstep_meta_id ?? conductMetaId;
        if (MetaTable.Instance.Get<rewardstep_data>(id)?.Step_list is not { } steps)
        {
            Debug.LogError($"There is no row {id} of reward steps");
            return;
        }
        List<reward_type_value> rewards =
            [.. steps.Take(get).Skip(taken)
                .SelectMany(step => MetaTable.Instance.Get<reward_data>(step.Reward_meta_id)?.Reward_type_value_list ?? [])];
        Show(new(MailRewardDirectUI.eType.Etc, ListRewardType: rewards));
    }

    [Bound]
    void OnClickConfirm()
    {
        Confirm();
        ShowNext();
    }

    /// <param name="bSendReward">Whether the reward must be requested when the player confirms.</param>
    /// <param name="bQuestMetaId">The quest whose reward is requested; used only if <paramref name="bSendReward"/> is true.</param>
    /// <param name="Title">Text id of the title; 0 for the default one.</param>
    public readonly record struct MailRewardDirectParam(
        eType Type_,
        IReadOnlyList<RewardGroup>? ListGroup = null,
        IReadOnlyList<reward_type_value>? ListRewardType = null,
        IReadOnlyList<ItemInfo>? ItemList = null,
        bool bSendReward = false,
        int bQuestMetaId = 0,
        IReadOnlyList<RewardItem.IRewardData>? List = null,
        int Title = 0)
    {
        /// <summary>Returns all rewards; equal ones from several groups are added up.</summary>
        public IEnumerable<RewardItem.IRewardData> Rewards() =>
        [
            .. List ?? [],
            .. Together((ListGroup ?? []).SelectMany(RewardGroupItem.MakeRewardGroupList)).Select(Show),
            .. (ListRewardType ?? []).Select(RewardItem.RewardTypeData.GetRewardType),
            .. (ItemList ?? []).Select(RewardItem.RewardItemData.GetRewardItemData),
        ];

        static IEnumerable<RewardGroupItem> Together(IEnumerable<RewardGroupItem> lines)
        {
            List<RewardGroupItem> sums = [];
            foreach (RewardGroupItem line in lines)
            {
                bool isAmount = line.ItemMetaId != 0 || line.RewardType is RewardType_e.exp or RewardType_e.gold or RewardType_e.diamond;
                int known = isAmount ? sums.FindIndex(sum => sum.RewardType == line.RewardType && sum.ItemMetaId == line.ItemMetaId) : -1;
                if (known < 0) sums.Add(line);
                else sums[known] = line with { Count = sums[known].Count + line.Count };
            }
            return sums;
        }

        /// <summary>Returns the data to display a reward. For costumes, emoticons and reward groups, the number in the line is an id and not a count.</summary>
        static RewardItem.IRewardData Show(RewardGroupItem line) => line switch
        {
            { ItemMetaId: not 0 } => RewardItem.RewardItemData.GetRewardItemData(line.ItemMetaId, 1, line.Count),
            { RewardType: RewardType_e.costume_meta_id or RewardType_e.emoticon } =>
                RewardItem.RewardTypeData.GetRewardType(new RewardInfo { Reward_type = line.RewardType, Value = line.Count }),
            { RewardType: RewardType_e.rewardgroup_meta_id } =>
                RewardItem.RewardTypeData.GetRewardType(new reward_type_value { Type = line.RewardType, Value = line.Count }),
            _ => RewardItem.RewardTypeData.GetRewardType(line.RewardType, line.Count),
        };
    }
}
