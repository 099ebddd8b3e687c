using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The screen of the game: it stays open in a zone and hands the messages of the features to its parts.</summary>
public sealed class InGameInfoUI : UIBase2D
{
    public InGameInfoCharState m_CharacterState = null!;
    public InGameInfoMinimap m_MiniMap = null!;
    public PlaceNameBanner m_objPlaceName = null!;
    public VirtualPad m_MoveStick = null!;

    readonly List<IDisposable> m_messages = [];

    /// <summary>The screen while it is open.</summary>
    public static InGameInfoUI? Current => UIManager.Instance?.Get<InGameInfoUI>(eUI_TYPE.InGameInfo);

    public VirtualPad MoveStick => m_MoveStick;

    public override eUI_TYPE GetUIType() => eUI_TYPE.InGameInfo;

    public override void Initialize()
    {
        MessageManager messages = MessageManager.Instance!;
        m_messages.Add(messages.On<Message.GameUpdateCharacterInfo>(_ => m_CharacterState.OnUpdateCharInfo()));
        m_messages.Add(messages.On<Message.SystemLoadingEndShowPlaceName>(message => m_objPlaceName.Show(message.strPlaceName)));
        m_MoveStick.Initialize();
        m_MiniMap.Set();
    }

    public override void Destroy()
    {
        m_messages.ForEach(message => message.Dispose());
        m_messages.Clear();
    }

    /// <summary>Here the key asks whether to leave the game.</summary>
    public override eBACK_TYPE Back()
    {
        PatchMsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(1), App.Quit, () => UIManager.Instance?.Close(eUI_TYPE.MsgBox_Patch));
        return eBACK_TYPE.FALSE;
    }

    protected override void Update()
    {
        if (!IsHide) m_MiniMap.UpdateMinimap();
    }
}
