/*
 * Turns race messages into calls on the parts of the board. Initialize sets the blank state and
 * subscribes; after that, member and distance updates both refill the ranking and the progress
 * bar. The timer label is lent to the running race, which writes the remaining time into it.
 */
using Ardo.Ui;
using ardo_define;

namespace Ardo.Content;

/// <summary>The board of a race: time, rank, speed, progress of all racers, item and boost.</summary>
public sealed class RacingGameBoardUI : UIBase2D
{
    public RacingGameBoardUI_Booster m_Booster = null!;
    public RacingGameBoardUI_Item m_Item = null!;
    public RacingGameBoardUI_Progress m_Progress = null!;
    public RacingGameBoardUI_Ranking m_Ranking = null!;
    public Label m_lbTimer = null!;

    /// <summary>Shown while an item is flying at the player.</summary>
    public Node m_objWarning = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.RacingGameBoard;

    public override void Initialize()
    {
        m_objWarning.Active = false;
        m_lbTimer.Text = "";
        m_Item.SetData(0);
        On<Message.MiniGameChangeStep>(message =>
        {
            // PlayTime receives the time already passed, and the base version stops an earlier
            // timer first, so a repeated Started message corrects the clock. With 30000 ms passed
            // of a 180000 ms game, the label continues at 150 seconds.
            if (message.Step == Event_Zone_Step_e.Started) MiniGameManager.Playing<RacingGameProcessor>()?.PlayTime(message.PlayTime, m_lbTimer);
        });
        On<Message.RacingMemberUpdate>(message => Show(message.ListRacingUserData));
        On<Message.RacingDistanceUpdate>(message => Show(message.ListRacingUserData));
        On<Message.RacingItemUpdate>(message => m_Item.SetData(message.ItemMetaId));
        On<Message.RacingAttackWarning>(message => m_objWarning.Active = message.IsWarningPlay);
        On<Message.RacingNotice>(message => InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = message.NoticeType, Notice1 = message.Notice, IconPath = message.IconPath, UsingBBCode = true,
        }));
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    void Show(List<RacingUserData> racers)
    {
        m_Ranking.SetData(racers);
        m_Progress.SetData(racers);
    }
}
