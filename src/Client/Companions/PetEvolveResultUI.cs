using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using item_meta;

namespace Ardo.Companions;

/// <summary>Shows which pet a baby pet has evolved into, or that the evolution has failed. A click skips the animation.</summary>
public sealed class PetEvolveResultUI : EvolveResultUI, IUIParam<PetEvolveResultUI.PetParam>
{
    const int LEFT = 54048, THERE = 81046, GONE = 81047;
    const float EFFECT_TIME = 3;

    public Label m_lbName = null!, m_lbInfo = null!;

    /// <summary>The effect that plays before the result is shown.</summary>
    public Node m_objEffect = null!;

    /// <summary>The effects behind the new pet after a success, and behind the item that is left after a failure.</summary>
    public Node m_objSuccess = null!, m_objFail = null!;

    public ItemSlotUI m_slot = null!;

    PetParam m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PetEvoloveResult;

    public void Set(PetParam param)
    {
        m_param = param;
        m_objEffect.Active = true;
        m_objSuccess.Active = m_objFail.Active = m_slot.Node.Active = false;
        (m_lbName.Text, m_lbInfo.Text) = ("", "");
        Begin(EFFECT_TIME);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_objSuccess.SetLayer(Node.Layer);
        MessageSender.Instance.EvolvePetResultEffect(true);
    }

    protected override void OnClose()
    {
        base.OnClose();
        MessageSender.Instance.EvolvePetResultEffect(false);
    }

    protected override void ShowResult()
    {
        m_objEffect.Active = false;
        if (MetaTable.Instance.Get<item_data>(m_param.ItemInfo.Item_meta_id) is not { } row) return;
        (m_objSuccess.Active, m_objFail.Active) = (m_param.IsSuccess, !m_param.IsSuccess);
        m_lbTitle.Text = LocalizeText.Translation(m_param.IsSuccess ? THERE : GONE);
        m_lbName.Text = row.ItemName;
        m_lbName.Color = GameDataFunc.GetItemGradeColor(row.Grade);
        if (m_param.IsSuccess) m_stage.Show(row, model => PetController.AnimateModel(model, row.Extra_value));
        else
        {
            m_slot.Set(row.Meta_id, row.Grade, 0, m_param.ItemInfo.Item_count);
            m_slot.SetCount(m_param.ItemInfo.Item_count);
            m_lbInfo.Text = LocalizeText.Translation(LEFT, row.ItemName);
        }
    }

    public readonly record struct PetParam(bool IsSuccess, ItemInfo ItemInfo);
}
