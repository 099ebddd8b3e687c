using Ardo.Combat;
using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;
using quest_meta;

namespace Ardo.Auto;

/// <summary>The button for automatic play. A press fights monsters nearby, a long press follows quests, and another press stops.</summary>
public sealed class InGameInfoAutoButton : Component, IHasTooltip
{
    const float DESCRIPTION_TIME = 3;
    const int NAME = 84942, HELP = 84943, BY_HAND = 901021004, GOES_ON = 901022947, NO_QUEST_HERE = 52596, NO_BATTLE_HERE = 52597;

    /// <summary>Kinds of automatic play that a further press stops.</summary>
    const eAUTO_TYPE RUNS = eAUTO_TYPE.Battle | eAUTO_TYPE.Move | eAUTO_TYPE.Dungeon | eAUTO_TYPE.NpcQuestShortCut | eAUTO_TYPE.SpawnerMove
        | eAUTO_TYPE.RepeatBattle;

    public List<InGameInfoAutoSlot> m_listAutoSlot = [];
    public Button m_btnAuto = null!;

    /// <summary>Shown where automatic play isn't allowed. The description disappears after a moment.</summary>
    public Node m_objAutoLock = null!, m_objAutoLockDesc = null!;

    /// <summary>Rotates while automatic play is active.</summary>
    public Node m_objOn = null!;

    /// <summary>Shown while automatic play waits for the player.</summary>
    public Node m_objWaits = null!;

    /// <summary>Says what forbids automatic play: the zone or the story.</summary>
    public Label m_lbAutoLockDesc = null!;

    readonly MessageSubscriptions m_messages = new();

    Routine? m_coDescription;

    (string Name, string Help) IHasTooltip.Tooltip => (LocalizeText.Translation(NAME), LocalizeText.Translation(HELP));

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    public void OnClickAuto()
    {
        eAUTO_TYPE type = Auto.GetAutoType();
        if (Auto.IsAutoQuest()) Auto.StopQuest();
        else if (type != eAUTO_TYPE.Approach && Auto.IsWaitingForPlayer && !DataManager.Instance.Access<FieldPvp>().IsPvpPC) Auto.Resume();
        else if (type == eAUTO_TYPE.Battle && !Auto.IsNoneAutoSkill) Auto.IsNoneAutoSkill = true;
        else if ((type & RUNS) != 0)
        {
            ChkDungeonAuto(false);
            Auto.StopAuto(bSave: false);
        }
        // In a town there is nobody to fight, so the character follows quests.
        else if (World.IsTown) OnHoldAuto();
        else Fight();
        SetAutoQuest();
    }

    static void SetOut()
    {
        if (!Auto.PlayQuest() && !Auto.IsAuto) Auto.PlayAuto(new BattleControllerData());
    }

    /// <summary>Follows quests. There are none in a dungeon, so the character fights there.</summary>
    public static void OnHoldAuto()
    {
        if (World.IsDungeon) Fight();
        else if (!Auto.IsAutoQuest())
        {
            SetOut();
            // Waits for the answer about the full inventory, but only for a limited time.
            if (Auto.IsAutoQuest() && Quests.GameBoardQuest.AskForRoom()) Auto.WaitForPlayer();
        }
    }

    /// <summary>Starts fighting monsters nearby. In a dungeon, automatic play clears the whole dungeon instead, which includes using objects.</summary>
    static void Fight()
    {
        if (World.IsDungeon)
        {
            ChkDungeonAuto(true);
            Auto.PlayAuto(new DungeonControllerData());
        }
        else Auto.PlayAuto(new BattleControllerData());
    }

    /// <summary>Remembers for the next dungeon whether automatic play is on. In the dark lair this applies to the next floor, unless a boss is there.</summary>
    static void ChkDungeonAuto(bool val)
    {
        RunProcessor.Current?.SetAutoState(val);
        Dungeon run = DataManager.Instance.Access<Dungeon>();
        if (run.DungeonMeta?.Type != DungeonType_e.DarkLair) return;
        bool byHand = val && run.ChkDarkLairBossFloor();
        if (val) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(byHand ? BY_HAND : GOES_ON));
        if (!byHand) run.SetAutoPlayDungeonFlag(DungeonType_e.DarkLair, val);
    }

    /// <summary>Shows the current kind of automatic play.</summary>
    public void SetAutoQuest()
    {
        eAUTO_TYPE type = Auto.IsAutoQuest() ? eAUTO_TYPE.Quest : Auto.GetAutoType();
        (m_objOn.Active, m_objWaits.Active) = (type != eAUTO_TYPE.None, type == eAUTO_TYPE.None && Auto.IsWaitingForPlayer);
        foreach (InGameInfoAutoSlot slot in m_listAutoSlot) slot.SetSlot(type);
    }

    public void SetAutoOff(bool bAutoOff) => Node.Active = !bAutoOff;

    public void SetAutoLock(bool bLock)
    {
        m_coDescription?.Stop();
        m_objAutoLock.Active = m_objAutoLockDesc.Active = bLock && AutoRules.IsAutoPlayImpossible();
        m_lbAutoLockDesc.Text = LocalizeText.Translation(AutoRules.IsDisabledHere ? NO_BATTLE_HERE : NO_QUEST_HERE);
        if (m_objAutoLock.Active && Node.ActiveInTree) m_coDescription = After(DESCRIPTION_TIME, () => m_objAutoLockDesc.Active = false);
    }

    protected override void OnCreated()
    {
        ButtonPress press = m_btnAuto.Node.GetOrAddComponent<ButtonPress>();
        press.onPress.Add(OnClickAuto);
        press.onLongPress.Add(OnHoldAuto);
        m_messages
            .On<Message.GameUpdateAutoInfo>(_ => SetAutoQuest())
            .On<Message.AutoQuestEnable>(_ => SetAutoQuest())
            .On<Message.MenuAutoOff>(message => SetAutoOff(message.bAutoOff))
            .On<Message.MenuAutoLock>(message => SetAutoLock(message.bLock))
            .On<Message.GameWithQuestInfo>(message =>
            {
                if (MetaTable.Instance.Get<quest_data>(message.QuestMetaID)?.Type == QuestType_e.Main) SetAutoLock(message.WithNpc);
            });
        SetAutoLock(false);
        SetAutoQuest();
    }

    protected override void OnDisabled() => m_objAutoLockDesc.Active = false;

    protected override void OnDestroyed() => m_messages.Release();
}
