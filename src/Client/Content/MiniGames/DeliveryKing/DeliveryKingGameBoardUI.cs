/*
 * Displays a running delivery game from messages and asks the server for nothing itself.
 * Initialize first gives the CakeInfo entries their ids and points from the mini game's table,
 * because later counts are matched by those ids, and then subscribes. Scores come from
 * DeliveryKingGameProcessor, carried cakes from the network receiver. The two streams meet in the
 * cake counts: a delivery count raises them, and a change of the player's own score empties them.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using minigame_meta;

namespace Ardo.Content;

/// <summary>The board of the mini game "delivery king": the team's score, the player's score, and the cakes that he carries.</summary>
public sealed class DeliveryKingGameBoardUI : UIBase2D
{
    /// <summary>
    /// MOST is only displayed as the upper number of the limit; counts are taken as the server
    /// sends them and not capped here.
    /// </summary>
    const int POINTS = 51915, GOOSE = 23529, MOST = 3;

    public Label m_lbTeamScore = null!, m_lbMyScore = null!, m_lbRemainTime = null!, m_lbCakeLimit = null!;
    public List<CakeInfo> m_cakeInfos = [];
    public HUDDeliveryKingSkillSlot m_skillSlot = null!;

    /// <summary>
    /// The own score from the last update, kept so that the next update can tell whether the player
    /// himself has scored.
    /// </summary>
    int m_nMyScore;

    public static DeliveryKingGameBoardUI? Current => UIManager.Instance?.Get<DeliveryKingGameBoardUI>(eUI_TYPE.DeliveryKingGameBoard);

    public override eUI_TYPE GetUIType() => eUI_TYPE.DeliveryKingGameBoard;

    public override void Initialize()
    {
        m_lbTeamScore.Text = m_lbMyScore.Text = "0";
        // Zip pairs by position and stops at the shorter list: with three entries and two table
        // points, the third entry gets no id and no points.
        foreach ((CakeInfo cake, minipoint point) in m_cakeInfos.Zip(DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Points ?? []))
        {
            cake.SetCakePoint(point.Value, point.Point_num);
            cake.ResetCount();
        }
        ShowLimit(0);
        m_skillSlot.Initialize();
        On<Message.MiniGameChangeStep>(message => OnChangeStep(message.Step));
        On<Message.DeliveryKingUpdateData>(message => OnDeliveryKingUpdateData(message.TotalScore, message.MyScore));
        On<Message.DeliveryKingDeliveryCount>(message => OnDeliveryKingDeliveryCount(message.CakeGimmickId, message.CakeCount));
    }

    public override void Destroy()
    {
        m_nMyScore = 0;
        m_skillSlot.Release();
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    protected override void Update() => m_skillSlot.UpdateBuffState();

    void OnChangeStep(Event_Zone_Step_e step)
    {
        if (step == Event_Zone_Step_e.Started && MiniGameManager.Playing<DeliveryKingGameProcessor>() is { } game)
            game.PlayTime(game.m_nPlayTime, m_lbRemainTime);
    }

    void OnDeliveryKingDeliveryCount(int cakeId, int count)
    {
        // Id 0 stands for no single cake but for the loss of all of them, so the whole display is
        // emptied.
        if (cakeId == 0)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GOOSE));
            ResetCounts();
        }
        else if (m_cakeInfos.Find(info => info.CakeMetaId == cakeId) is { } cake)
        {
            // After a reconnect, the server may send a lower number than the displayed one.
            if (cake.CakeCount > count) cake.ResetCount();
            while (cake.CakeCount < count) cake.AddCount();
            ShowLimit(cake.CakeCount);
        }
    }

    void OnDeliveryKingUpdateData(int total, int own)
    {
        (m_lbMyScore.Text, m_lbTeamScore.Text) = (LocalizeText.Translation(POINTS, own), UiFormat.Number(total));
        // The total also changes when a teammate scores. Without this return, his delivery would
        // empty the player's cakes: own 5 to 5 keeps them, 5 to 8 clears them.
        if (own == m_nMyScore) return;
        m_nMyScore = own;
        ResetCounts();
    }

    void ResetCounts()
    {
        foreach (CakeInfo cake in m_cakeInfos) cake.ResetCount();
        ShowLimit(0);
    }

    void ShowLimit(int count) => m_lbCakeLimit.Text = UiFormat.Ratio(count, MOST);

    /// <summary>One kind of cake: its points, and how many the player carries.</summary>
    public sealed class CakeInfo
    {
        public Label m_lbCakePoint = null!, m_lbCakeCount = null!;

        public int CakeMetaId { get; private set; }

        public int CakeCount { get; private set; }

        /// <summary>
        /// Sets the count without its label; Initialize calls ResetCount right after, which writes
        /// the label.
        /// </summary>
        public void SetCakePoint(int metaId, int point)
        {
            (CakeMetaId, CakeCount) = (metaId, 0);
            m_lbCakePoint.Text = LocalizeText.Translation(POINTS, point);
        }

        public void ResetCount() => SetCount(0);

        public void AddCount() => SetCount(CakeCount + 1);

        /// <summary>
        /// Changes number and label together, so that the comparisons in
        /// OnDeliveryKingDeliveryCount match what the player sees.
        /// </summary>
        void SetCount(int count)
        {
            CakeCount = count;
            m_lbCakeCount.Text = $"{count}";
        }
    }
}
