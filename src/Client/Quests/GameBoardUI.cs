using Ardo.Combat;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>What the player has to do, beside the fight.</summary>
public sealed class GameBoardUI : UIBase2D
{
    public GameBoardQuest m_boardQuest = null!;

    readonly HudMessages m_messages = new();

    public override eUI_TYPE GetUIType() => eUI_TYPE.GameBoard;

    public override void Initialize() => m_messages
        .On<Message.QuestGameBoardShow>(message => m_boardQuest.Refresh(message.nNewQuestMetaId))
        .On<Message.QuestGameBoardRefresh>(_ => m_boardQuest.Refresh())
        .On<Message.QuestFailGameBoardShow>(message => m_boardQuest.Refresh(message.nQuestMetaId));

    public override void Destroy()
    {
        m_messages.Release();
        m_boardQuest.Destroy();
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    protected override void OnOpen()
    {
        base.OnOpen();
        m_boardQuest.Refresh();
    }
}
