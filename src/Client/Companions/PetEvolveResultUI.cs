using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using item_meta;

namespace Ardo.Companions;

/// <summary>The moment in which a young one becomes somebody, or flies off. A press shows the end at once.</summary>
public sealed class PetEvolveResultUI : UIBase2D, IUIParam<PetEvolveResultUI.PetParam>
{
    const int LEFT = 54048, THERE = 81046, GONE = 81047;
    const float EFFECT_TIME = 3;

    public Label m_lbTitle = null!, m_lbName = null!, m_lbInfo = null!;
    public Button m_btnSkip = null!, m_btnClose = null!;

    /// <summary>Whatever stirs before one knows.</summary>
    public Node m_objEffect = null!;

    /// <summary>The light behind a new pet.</summary>
    public Node m_objSuccess = null!;

    public CompanionStage m_stage = null!;
    public ItemSlotUI m_slot = null!;

    PetParam m_param;
    Routine? m_coEffect;

    bool IsOver => m_btnClose.Node.Active;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PetEvoloveResult;

    public override void Initialize()
    {
        m_btnSkip.Clicked.Add(ShowResult);
        m_btnClose.Clicked.Add(SelfClose);
    }

    public void Set(PetParam param)
    {
        m_param = param;
        m_objEffect.Active = true;
        m_objSuccess.Active = m_btnClose.Node.Active = m_slot.Node.Active = false;
        (m_lbTitle.Text, m_lbName.Text, m_lbInfo.Text) = ("", "", "");
        m_coEffect?.Stop();
        m_coEffect = After(EFFECT_TIME, ShowResult, realTime: true);
    }

    /// <summary>Nobody leaves before he knows.</summary>
    public override eBACK_TYPE Back()
    {
        if (IsOver) return base.Back();
        ShowResult();
        return eBACK_TYPE.FALSE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_objSuccess.SetLayer(Node.Layer);
        MessageSender.Instance.EvolvePetResultEffect(true);
    }

    protected override void OnClose()
    {
        m_stage.Clear();
        base.OnClose();
        MessageSender.Instance.EvolvePetResultEffect(false);
    }

    void ShowResult()
    {
        if (IsOver || MetaTable.Instance.Get<item_data>(m_param.ItemInfo.Item_meta_id) is not { } row) return;
        m_coEffect?.Stop();
        m_objEffect.Active = false;
        m_btnClose.Node.Active = true;
        m_objSuccess.Active = m_param.IsSuccess;
        m_lbTitle.Text = LocalizeText.Translation(m_param.IsSuccess ? THERE : GONE);
        m_lbName.Text = row.ItemName;
        m_lbName.Color = GameDataFunc.GetItemGradeColor(row.Grade);
        if (m_param.IsSuccess) m_stage.Show(row, model => PetController.Lead(model, row.Extra_value));
        else
        {
            m_slot.Set(row.Meta_id, row.Grade, 0, m_param.ItemInfo.Item_count);
            m_lbInfo.Text = LocalizeText.Translation(LEFT, row.ItemName);
        }
    }

    public readonly record struct PetParam(bool IsSuccess, ItemInfo ItemInfo);
}
