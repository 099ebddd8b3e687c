using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>Shows the new slot option: an animation runs through several options and stops at the new one, which is then compared with the old one.</summary>
public sealed class PlateUI_Carving_popup : EnhanceResultUI, IUIParam<PlateUI_Carving_popup.Param>
{
    const float ROLLS = 2.4f, PITCH = 124, ASIDE = 240;
    const int ROUNDS = 4, FIRST = 78434, CHANGED = 78435;

    /// <summary>The options in the animation; the new one is the last.</summary>
    public List<PlateUI_CarvingSlot> m_listItem = [];
    public Node m_objCenter = null!, m_objChange = null!, m_objNow = null!, m_after = null!;
    public Label m_labelTitle = null!, m_labelSlotName = null!;
    public PlateUI_SlotInfo m_plateUISlotInfoBefore = null!, m_plateUISlotInfoAfter = null!;

    Param m_param;
    float m_fTime;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PlateCarving;

    public void Set(Param param)
    {
        m_param = param;
        Set(param.run);
    }

    protected override bool CanSkip => true;

    protected override float Play(EnhanceAttempt run)
    {
        int first = m_listItem.Count - m_param.list.Count;
        item_data? plate = run.Before.IsValid ? run.Before.AbilityMeta : null;
        for (int i = 0; i < m_listItem.Count; i++)
        {
            m_listItem[i].Node.Active = i >= first;
            if (i >= first) m_listItem[i].Set(m_param.list[i - first], plate?.Grade ?? ItemGrade_e.Normal, plate);
        }
        m_labelSlotName.Text = ItemManager.GetPlateSlotName(m_param.eEquipPositionType);
        m_labelTitle.Text = "";
        m_objCenter.Active = m_after.Active = false;
        m_fTime = 0;
        Roll();
        return ROLLS;
    }

    protected override void ShowEnd(EnhanceAttempt run)
    {
        m_fTime = ROLLS;
        Roll();
        m_objCenter.Active = m_after.Active = true;
        m_objChange.Active = m_param.beforeSlotOptionMeta is not null;
        m_objNow.LocalPosition = new(m_objChange.Active ? ASIDE : 0, 0, 0);
        m_labelTitle.Text = LocalizeText.Translation(m_param.beforeSlotOptionMeta is null ? FIRST : CHANGED);
        item_data? plate = run.After.IsValid ? run.After.AbilityMeta : null;
        ItemGrade_e grade = plate?.Grade ?? ItemGrade_e.Normal;
        m_plateUISlotInfoBefore.SetInfo(m_param.beforeSlotOptionMeta, grade, plate);
        m_plateUISlotInfoAfter.SetInfo(m_param.list.LastOrDefault(), grade, plate);
    }

    protected override void Update()
    {
        if (m_after.Active) return;
        m_fTime += Clock.RealDelta;
        Roll();
    }

    /// <summary>Moves the options more and more slowly until the last one is in the middle.</summary>
    void Roll()
    {
        int count = m_listItem.Count;
        float left = 1 - Math.Clamp(m_fTime / ROLLS, 0, 1), middle = count / 2;
        float way = ((count * ROUNDS) + count - 1) * (1 - (left * left * left));
        for (int i = 0; i < count; i++)
        {
            float place = (((i - way + middle) % count) + count) % count;
            m_listItem[i].Node.LocalPosition = new(0, (middle - place) * PITCH, 0);
        }
    }

    /// <param name="run">The attempt with the plate in the slot.</param>
    /// <param name="eEquipPositionType">The plate slot.</param>
    /// <param name="beforeSlotOptionMeta">The slot's old option; null if there was none.</param>
    /// <param name="list">The options for the animation, the new one last.</param>
    public readonly record struct Param(EnhanceAttempt run, EquipType_e eEquipPositionType, plateslotoption_data? beforeSlotOptionMeta,
        List<plateslotoption_data> list);
}
