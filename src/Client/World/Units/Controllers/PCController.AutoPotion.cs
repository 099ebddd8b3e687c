using Ardo.Data;
using Ardo.Wire;

namespace Ardo.World;

// Draughts: at the player's word, and by themselves when health is low.
public sealed partial class PCController
{
    const float POTION_LOOK = 0.25f;

    /// <summary>Seconds in which the server says whether the last one was drunk; its rest begins only then.</summary>
    const float POTION_ANSWER = 1;

    readonly Dictionary<int, double> m_dicAsked = [];

    Routine? m_coAutoPotion;

    /// <summary>Uses what lies in a quick slot, if it has had its rest.</summary>
    public void CommandUseItem(int index)
    {
        int potion = DataManager.Instance.Access<QuickSlot>().GetItem(index).MetaId;
        if (potion == 0 || !p_UnitState.IsPossibleUseQuickItem() || DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Item, index) > 0)
            return;
        Item.Element element = DataManager.Instance.Access<Item>().Elements.FirstOrDefault(item => item.MetaId == potion);
        if (!element.IsValid || Clock.Time < m_dicAsked.GetValueOrDefault(index)) return;
        m_dicAsked[index] = Clock.Time + POTION_ANSWER;
        element.Use();
    }

    /// <summary>Begins to watch the health; the player's options tell how low it may sink.</summary>
    public void UpdateAutoPotion()
    {
        m_coAutoPotion?.Stop();
        m_coAutoPotion = StartRoutine(CheckAutoPotion());
    }

    IEnumerator CheckAutoPotion()
    {
        while (true)
        {
            yield return Wait.Seconds(POTION_LOOK);
            // Nobody drinks before he has arrived: the server would refuse it, and the next draught wait for its rest.
            if (GameManager.Instance is { p_LoadedState: not GameManager.LOAD_STATE.LOAD_COMPLETE }) continue;
            if (!PotionRules.AreAllowed(DataManager.Instance.Access<Data.World>().ZoneType, p_UnitData.TeamId)) continue;
            if (p_UnitData.HealthPercent < DataManager.Instance.Access<SystemOption>().GameOptionState.RecoveryHpPerCent * 0.01f) CommandUseItem(0);
        }
    }
}
