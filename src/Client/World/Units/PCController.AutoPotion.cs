using Ardo.Data;

namespace Ardo.World;

// Drinks the chosen draught by itself when health is low.
public sealed partial class PCController
{
    const float POTION_LOOK = 0.25f;

    Routine? m_coAutoPotion;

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
            if (!p_UnitState.IsDead() && p_UnitData.HealthPercent < DataManager.Instance.Access<SystemOption>().GameOptionState.RecoveryHpPerCent * 0.01f) DrinkPotion();
        }
    }

    static void DrinkPotion()
    {
        int potion = DataManager.Instance.Access<QuickSlot>().GetItem(0).MetaId;
        if (potion == 0 || DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Item, 0) > 0) return;
        Item.Element element = DataManager.Instance.Access<Item>().Elements.FirstOrDefault(item => item.MetaId == potion);
        if (element.IsValid) element.Use();
    }
}
