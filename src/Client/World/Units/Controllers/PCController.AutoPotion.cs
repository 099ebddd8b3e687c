using Ardo.Data;
using Ardo.Wire;

namespace Ardo.World;

// Potions, used at the player's command or automatically when the health is low.
public sealed partial class PCController
{
    const float POTION_LOOK = 0.25f;

    /// <summary>Seconds to wait for the server's answer before the same slot can be used again, because the cool-down begins only with that answer.</summary>
    const float POTION_ANSWER = 1;

    readonly Dictionary<int, double> m_dicAsked = [];

    Routine? m_coAutoPotion;

    /// <summary>Uses the item in a quick slot, unless its cool-down is running.</summary>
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

    /// <summary>Starts to watch the character's health. The options set the limit below which a potion is used.</summary>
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
            // While the zone loads, the server would refuse the potion, and the next attempt would have to wait.
            if (!PlayerAttention.IsZoneLoaded) continue;
            if (!PotionRules.AreAllowed(DataManager.Instance.Access<Data.World>().ZoneType, p_UnitData.TeamId)) continue;
            if (p_UnitData.HealthPercent < DataManager.Instance.Access<SystemOption>().GameOptionState.RecoveryHpPerCent * 0.01f) CommandUseItem(0);
        }
    }
}
