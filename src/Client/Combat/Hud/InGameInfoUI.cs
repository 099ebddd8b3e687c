using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The screen of the game: it stays open in a zone and hands the messages of the features to its parts.</summary>
public sealed class InGameInfoUI : UIBase2D
{
    public InGameInfoTop m_topInfo = null!;
    public InGameInfoBottom m_bottomInfo = null!;
    public InGameInfoCharState m_CharacterState = null!;

    /// <summary>What scripts switch on and off by name.</summary>
    public List<Node> m_listObj = [];

    readonly HudMessages m_messages = new();

    /// <summary>The screen while it is open.</summary>
    public static InGameInfoUI? Current => UIManager.Instance?.Get<InGameInfoUI>(eUI_TYPE.InGameInfo);

    public VirtualPad MoveStick => m_bottomInfo.m_VirtualPad;

    public override eUI_TYPE GetUIType() => eUI_TYPE.InGameInfo;

    public override void Initialize()
    {
        m_messages
            .On<Message.GameUpdateInGameInfo>(_ => m_topInfo.Set())
            .On<Message.GameUpdateMinimapIcon>(_ => m_topInfo.m_MiniMap.SetIcons())
            .On<Message.SystemLoadingEndShowPlaceName>(message => m_topInfo.ShowZoneName(message.strPlaceName))
            .On<Message.MenuInfoActiveButton>(message => m_topInfo.m_Menu.SetActiveMenu(message.eType, message.bValue))
            .On<Message.MenuInfoEnableButton>(message => m_topInfo.m_Menu.SetUIButtonEnable(message.eType, message.bValue))
            .On<Message.MenuInfoEnableAllButton>(message => m_topInfo.m_Menu.SetUIAllButtonEnable(message.bValue))
            .On<Message.MenuTogglePad>(message => MoveStick.Node.Active = message.bToggle)
            .On<Message.MenuPrologue>(_ => m_topInfo.Node.Active = false)
            .On<Message.TopInfoEnableButton>(message => m_CharacterState.Node.Active = message.bValue)
            .On<Message.MenuActiveSetter>(SetActive)
            .On<Message.GameHudBlock>(message => MoveStick.SetBlockMove(message.IsBlockPad));
        m_topInfo.Initialize();
        m_bottomInfo.Initialize();
        m_CharacterState.Initialize();
    }

    public override void Destroy()
    {
        StopRoutines();
        m_messages.Release();
        m_CharacterState.Clear();
    }

    /// <summary>Here the key asks whether to leave the game.</summary>
    public override eBACK_TYPE Back()
    {
        PatchMsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(1), App.Quit, () => UIManager.Instance?.Close(eUI_TYPE.MsgBox_Patch));
        return eBACK_TYPE.FALSE;
    }

    protected override void Update()
    {
        if (!IsHide) m_topInfo.UpdateTop();
    }

    void SetActive(Message.MenuActiveSetter message)
    {
        if (m_listObj.Find(obj => obj.Name == message.strName) is not { } found)
        {
            Debug.LogErrorFormat("Not Found Object :: {0}", message.strName);
            return;
        }
        found.Active = message.bActive;
        found.Get<Button>()?.isEnabled = message.bButtonEnable;
    }
}
