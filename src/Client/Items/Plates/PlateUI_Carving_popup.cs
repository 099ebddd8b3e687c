using ardo_define;
using Ardo.Ui;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>An animation that runs through several slot options and stops at the new one. The result follows in a window of its own.</summary>
public sealed class PlateUI_Carving_popup : EnhanceResultUI, IUIParam<PlateUI_Carving_popup.Param>
{
    const float ROLLS = 2.4f, SLOWS = ROLLS * 2 / 3, PITCH = 124;
    const int ROUNDS = 4;

    /// <summary>The options in the animation; the new one is the last.</summary>
    public List<PlateUI_CarvingSlot> m_listItem = [];
    public Node m_objCenter = null!;
    public Label m_labelSlotName = null!;

    /// <summary>Effects while the options turn fast, while they slow down, and when they have stopped.</summary>
    public Node m_startRoullete = null!, m_stopRoullete = null!, m_lastRoullete = null!;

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
        ItemGrade_e grade = run.Before.IsValid ? run.Before.AbilityMeta.Grade : ItemGrade_e.Normal;
        for (int i = 0; i < m_listItem.Count; i++)
        {
            m_listItem[i].Node.Active = i >= first;
            if (i >= first) m_listItem[i].Set(m_param.list[i - first], grade);
        }
        m_labelSlotName.Text = ItemManager.GetPlateSlotName(m_param.eEquipPositionType);
        m_objCenter.Active = m_lastRoullete.Active = false;
        m_fTime = 0;
        Roll();
        return ROLLS;
    }

    protected override void ShowEnd(EnhanceAttempt run)
    {
        m_fTime = ROLLS;
        Roll();
        m_objCenter.Active = m_lastRoullete.Active = true;
        WidgetTween.Replay(m_lastRoullete);
    }

    /// <summary>Closes the window and shows the result.</summary>
    protected override void SelfClose()
    {
        base.SelfClose();
        UIManager.Instance?.Open<PlateSlotCarvingResultUI, PlateSlotCarvingResultUI.Param>(
            eUI_TYPE.PlateSlotCarvingResult, new(m_param.eEquipPositionType, m_param.beforeSlotOptionMeta));
    }

    protected override void Update()
    {
        if (m_objCenter.Active) return;
        m_fTime += Clock.RealDelta;
        Roll();
    }

    /// <summary>Moves the options more and more slowly until the last one is in the middle.</summary>
    void Roll()
    {
        m_startRoullete.Active = m_fTime < SLOWS;
        m_stopRoullete.Active = m_fTime is >= SLOWS and < ROLLS;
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
