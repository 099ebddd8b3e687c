/*
 * Displays a running duck game from messages that CrazyDuckGameProcessor and the mini game's flow
 * send. Data updates replace food count and ranking together, the start of the game sets the
 * timer, and skill updates refresh the slot's cooldown.
 */
using Ardo.Ui;
using ardo_define;

namespace Ardo.Content;

/// <summary>The board of the mini game "crazy duck": time, remaining food, ranking and skill.</summary>
public sealed class CrazyDuckGameBoardUI : UIBase2D
{
    /// <summary>The number of food items that are left.</summary>
    public Label m_lbRemainGold = null!;

    public Label m_lbRemainTime = null!;
    public RowPool<CrazyDuckUserData> m_listSlot = null!;
    public HUDCrazyDuckSkillSlot m_SkillSlot = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CrazyDuckGameBoard;

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    public override void Initialize()
    {
        // Stays empty until the first data update, as a 0 would read as no food left.
        m_lbRemainGold.Text = "";
        m_SkillSlot.Initialize();
        On<Message.MiniGameChangeStep>(OnChangeStep);
        On<Message.MiniGameActiveSkillUpdate>(m_SkillSlot.UpdateCoolTime);
        On<Message.CrazyDuckUpdateData>(message =>
        {
            m_lbRemainGold.Text = $"{message.CurrentRemainGimmickCount}";
            // The processor has already sorted the list by rank, so it is filled in as it comes.
            m_listSlot.Fill(message.ListUserData);
        });
    }

    public override void Destroy() => m_SkillSlot.Release();

    protected override void Update() => m_SkillSlot.UpdateBuffState();

    void OnChangeStep(Message.MiniGameChangeStep message)
    {
        // The processor's Started stores PlayedTime before it calls its base.
        if (message.Step == Event_Zone_Step_e.Started && MiniGameManager.Playing<CrazyDuckGameProcessor>() is { } game)
            game.PlayTime(game.PlayedTime, m_lbRemainTime);
    }
}
