/*
 * Connects the messages of the game with the top, bottom, character and combo parts of the main
 * screen. Initialize subscribes, sets up the parts and then fills them from the current zone;
 * later zone messages run the same OnUpdateInGameInfo again. Update drives what moves
 * continuously: health gauge, minimap, direction display and the bottom part. Destroy undoes the
 * subscriptions before it clears the parts, so a new subscription belongs in one of the Listen
 * methods, where Release covers it.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Combat;

/// <summary>The main screen (HUD): open as long as the player is in a zone. It passes messages on to its parts.</summary>
public sealed class InGameInfoUI : UIBase2D
{
    public InGameInfoTop m_topInfo = null!;
    public InGameInfoBottom m_bottomInfo = null!;
    public InGameInfoCharState m_CharacterState = null!;
    public InGameComboUI m_GameComboUI = null!;

    /// <summary>The nodes that scripts show and hide by name.</summary>
    public List<Node> m_listObj = [];

    /// <summary>
    /// Holds the subscriptions of all three Listen methods, so that a single Release in Destroy
    /// ends them together.
    /// </summary>
    readonly MessageSubscriptions m_messages = new();

    /// <summary>The main screen, or null while it isn't open.</summary>
    public static InGameInfoUI? Current => UIManager.Instance?.Get<InGameInfoUI>(eUI_TYPE.InGameInfo);

    public VirtualPad MoveStick => m_bottomInfo.MoveStick;

    public override eUI_TYPE GetUIType() => eUI_TYPE.InGameInfo;

    public override void Initialize()
    {
        ListenToZone();
        ListenToMenu();
        ListenToFight();
        // This is an event of the manager and not a message, so m_messages doesn't cover it and
        // Destroy has to remove it separately.
        BuffManager.Instance?.OnSendDeBuffInfo += OnSendDeBuffInfo;
        m_topInfo.Initialize();
        m_bottomInfo.Initialize();
        m_CharacterState.Initialize();
        m_GameComboUI.Initialize();
        // Comes last because it calls into the parts set up above. It fills the screen at once,
        // without waiting for the first GameUpdateInGameInfo.
        OnUpdateInGameInfo();
    }

    public override void Destroy()
    {
        StopRoutines();
        // Messages and the event are cut off before the parts are cleared, so that none of them
        // reaches a part that has already been cleared.
        m_messages.Release();
        BuffManager.Instance?.OnSendDeBuffInfo -= OnSendDeBuffInfo;
        m_topInfo.Clear();
        m_bottomInfo.Clear();
        m_CharacterState.Clear();
        m_GameComboUI.Destroy();
    }

    /// <summary>Marks the potion that the character uses automatically.</summary>
    public void SetAutoPotion(int nIndex) => m_bottomInfo.SetAutoPotion(nIndex);

    public override eBACK_TYPE Back() => HudBackKey.Back();

    /// <summary>
    /// Closes the menu when something hides the main screen, such as a dialogue: otherwise it would still be open afterwards and cover the next reward. Also
    /// releases the move stick, which would otherwise measure the finger's direction from outside the screen.
    /// </summary>
    protected override void OnHide(bool bHide)
    {
        base.OnHide(bHide);
        // Nothing is restored when the screen reappears: the menu stays folded until the player
        // opens it again.
        if (!bHide) return;
        // Despite its name, this only folds: with a folded menu it returns false and changes
        // nothing, so hiding the screen can't unfold the menu.
        m_topInfo.OnOffToggle();
        MoveStick.OnPress(false);
    }

    protected override void Update()
    {
        // Costs little while health is steady, because the gauge moves only after SetHp has set a
        // new target and until it is reached.
        m_CharacterState.UpdateHpBar();
        m_topInfo.UpdateMiniMap(IsHide);
        m_topInfo.UpdateAutoNav();
        m_bottomInfo.UpdateUI();
    }

    /// <summary>
    /// GameEnableVehicle tells whether riding is possible and GameUpdateVehicle whether the
    /// character is riding; OnUpdateInGameInfo sets the same two states from zone and unit.
    /// </summary>
    void ListenToZone() => m_messages
        .On<Message.GameUpdateInGameInfo>(_ => OnUpdateInGameInfo())
        .On<Message.GameUpdateMinimap>(_ => m_topInfo.SetMiniMap())
        .On<Message.GameUpdateMinimapIcon>(_ => m_topInfo.UpdateMiniMapIcon())
        .On<Message.GameUpdateMinimapUnit>(message => m_topInfo.UpdateMiniMapUnit(message.nInstantId, message.eUnitState))
        .On<Message.GameUpdateMinimapFlag>(message => m_topInfo.UpdateMiniMapFlag(message.nInstantId, message.teamID))
        .On<Message.GameUpdateMinimapGimmick>(message => m_topInfo.UpdateMiniMapGimmick(message.nInstantId, message.objectState))
        .On<Message.GameUpdateAutoInfo>(_ => m_topInfo.UpdateAutoMove())
        .On<Message.QuestNotifyFailed>(_ => m_topInfo.SetExitQuestButton())
        .On<Message.SystemLoadingEndShowPlaceName>(message =>
        {
            // The name must be set first, because ShowZoneName reads it from the label and gives
            // up when it is empty.
            m_topInfo.SetPlaceName(message.strPlaceName);
            m_topInfo.ShowZoneName();
        })
        .On<Message.GameUpdateVehicle>(message => m_bottomInfo.SetUpdateVehicle(message.bVehicle))
        .On<Message.GameEnableVehicle>(message => m_bottomInfo.SetEnableVehicle(message.bEnable))
        .On<Message.GameEnableChair>(message => m_bottomInfo.SetEnableChair(message.bEnable))
        .On<Message.GameNoticeMessageItem>(message => m_topInfo.SetNoticeItem(message.strMessage))
        .On<Message.GameNoticeMessageQuest>(message => m_topInfo.SetNoticeQuest(message.strMessage));

    /// <summary>
    /// MenuToggle can only fold an open menu, since it ends in OnOffToggle, which ignores a folded
    /// one.
    /// </summary>
    void ListenToMenu() => m_messages
        .On<Message.MenuInfoActiveButton>(message => m_topInfo.SetActiveMenu(message.eType, message.bValue))
        .On<Message.MenuInfoEnableButton>(message => m_topInfo.SetEnableMenu(message.eType, message.bValue))
        .On<Message.MenuInfoEnableAllButton>(message => m_topInfo.SetEnableAllMenu(message.bValue))
        .On<Message.MenuContetsOpen>(message => m_topInfo.OnMenuContentsOpen(message.eMenuType))
        .On<Message.MenuAutoDir>(message => m_topInfo.SetAutoDir(message.eAutoType, message.vLocation))
        .On<Message.MenuToggle>(_ => m_topInfo.OnOffToggle())
        .On<Message.MenuTogglePad>(message => m_bottomInfo.TogglePad(message.bToggle))
        .On<Message.MenuPrologue>(_ => OnMenuPrologue())
        .On<Message.SystemOptionTold>(message =>
        {
            // Marks index 0 when the option is on; a message with the option off leaves the
            // present mark alone.
            if (message.bAutoPotion) SetAutoPotion(0);
        })
        .On<Message.TopInfoEnableButton>(message => m_topInfo.ShowTopLeft(message.bValue))
        .On<Message.MenuActiveSetter>(SetActive)
        .On<Message.GameHudBlock>(message =>
        {
            // One message carries both blocks, so a sender that wants to change only one must
            // repeat the current value of the other.
            m_bottomInfo.SetPadBlock(message.IsBlockPad);
            m_bottomInfo.SetSkillBlock(message.IsBlockSkill);
        })
        .On<Message.GameSetItemSlot>(message => m_bottomInfo.SetItemSlot(message.nIndex, message.bChange, message.bActive))
        .On<Message.GameRefreshItemSlot>(message => m_bottomInfo.RefreshItemSlot(message.nIndex));

    /// <summary>
    /// SetWakeUpAttack and SetAirCounterAttack each serve two messages: one calls the overload
    /// without arguments, the other passes on a flag.
    /// </summary>
    void ListenToFight() => m_messages
        .On<Message.GameValidateSkillSlot>(message => m_bottomInfo.SetValidateSkillSlots(message.bSwapChange))
        .On<Message.GameUpdateSpirit>(message => m_bottomInfo.SetUpdateSpirit(message.bReset))
        .On<Message.GameStartAwaken>(message => m_bottomInfo.SetStartAwaken(message.eStatusType))
        .On<Message.GameChangeSkillActive>(message => m_bottomInfo.SetChangeSkillActive(message.nIndex, message.bCheckCoolTime))
        .On<Message.GameUpdateActiveSkillData>(message => m_bottomInfo.UpdateActiveSkillData(message.nIndex))
        .On<Message.GameChangeSpecialSkill>(_ => m_bottomInfo.SetChangeSkillSpecial())
        .On<Message.GameChangeSkillDashAttackStart>(
            message => m_bottomInfo.OnChangeSkillDashAttackStart(message.isSpecialDodge, message.startCoolTime))
        .On<Message.GameChangeDodgeSkill>(message => m_bottomInfo.SetActiveDodge(message.isSpecialDodge))
        .On<Message.GameChangeSpecialCounter>(_ => m_bottomInfo.SetSpecialCounter())
        .On<Message.GameChangeSpecialCounterSkill>(message => m_bottomInfo.SetActiveCounter(message.isSpecialCounter))
        .On<Message.GameChangeWakeUpAttack>(_ => m_bottomInfo.SetWakeUpAttack())
        .On<Message.GameChangeWakeUpAttackSkill>(message => m_bottomInfo.SetWakeUpAttack(message.isWakeUpAttack))
        .On<Message.GameChangeAirCounterAttack>(_ => m_bottomInfo.SetAirCounterAttack())
        .On<Message.GameChangeAirCounterAttackSkill>(message => m_bottomInfo.SetAirCounterAttack(message.isAirCounterAttack))
        .On<Message.MoveSkillHideButton>(message => m_bottomInfo.SetMoveSkillHide(message.bValue));

    void OnSendDeBuffInfo(StatType_e type, bool bAttach)
    {
        // Only silence concerns the skill buttons here; other types are ignored. The flag is true
        // when the debuff is attached and false when it ends.
        if (type == StatType_e.State_Silence) m_bottomInfo.SetSilenceBuff(bAttach);
    }

    void OnUpdateInGameInfo()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        // Has to run before the prologue branch: the menu's SetArea switches its node on in any
        // area outside dungeons and matches, and would undo the hiding below.
        m_topInfo.SetArea(world.ZoneType);
        m_bottomInfo.SetArea(world.ZoneType);
        m_topInfo.SetMiniMap();
        // The prologue has no menus, map, chat and automatic play yet.
        bool isPrologue = world.ZoneMetaData?.Prologue == true;
        // Set in both directions, so that map and chat return with the first update after the
        // prologue.
        m_topInfo.m_MiniMap.Node.Active = m_bottomInfo.m_ChatNotice.Active = !isPrologue;
        if (isPrologue)
        {
            // Needs no counterpart for other zones, because SetArea decides about this node anew
            // at each update.
            m_topInfo.m_Menu.Node.Active = false;
            MessageSender.Instance.MenuAutoOff(true);
        }
        m_bottomInfo.SetEnableVehicle(world.ZoneMetaData?.Vehicle == true);
        // Without a player unit the comparison with true gives false, so the character counts as
        // not riding; the transformation below works the same way.
        m_bottomInfo.SetUpdateVehicle(UnitManager.Instance?.PC?.p_UnitData.IsVehicle() == true);
        InGameInfoContentManager.Instance.SetChangeTrasnform(UnitManager.Instance?.PC?.p_UnitData.IsTransform == true);
    }

    void OnMenuPrologue()
    {
        // Goes further than the prologue branch of OnUpdateInGameInfo, which hides only map and
        // menu: here the node of the whole top part is switched off.
        m_bottomInfo.OnMenuPologue();
        m_topInfo.Node.Active = false;
    }

    void SetActive(Message.MenuActiveSetter message)
    {
        // The name must match exactly, and the first match wins. An unknown name is logged and
        // changes nothing.
        if (m_listObj.Find(obj => obj.Name == message.strName) is not { } found)
        {
            Debug.LogErrorFormat("Not Found Object :: {0}", message.strName);
            return;
        }
        found.Active = message.bActive;
        // Nodes without a Button are only shown or hidden. For a button both flags count: one
        // shown with bButtonEnable false is visible but disabled.
        found.Get<Button>()?.isEnabled = message.bButtonEnable;
    }
}
