using Ardo.Data;
using Ardo.Ui;
using collectionbook_meta;
using rewardstep_meta;

namespace Ardo.Items;

/// <summary>Shows the progress of a collection towards its next step.</summary>
public sealed class CollectionBookReward : Component
{
    const int STEP = 51356;

    public Label m_lbStep = null!, m_lbPercent = null!;
    public Sprite m_sprIcon = null!;
    public Bar m_pbCollection = null!;

    CollectionBook.ItemData? m_page;

    public void UpdateData(CollectionBook.ItemData page, int nCount)
    {
        m_page = page;
        m_sprIcon.SpriteName = MetaTable.Instance.Get<collectionbook_data>(page.nCollectionId)?.Collection_image ?? "";
        List<step_info> steps = MetaTable.Instance.Get<rewardstep_data>(page.nRewardStepId)?.Step_list ?? [];
        // The last entry only contains the reward of the last step, so it is never the target.
        int target = steps.Count == 0 ? 0 : steps[Math.Min(page.nRewardStep, Math.Max(0, steps.Count - 2))].Complete_count;
        m_lbStep.Text = LocalizeText.Translation(STEP, page.nRewardStep + 1);
        m_lbPercent.Text = $"{nCount}/{target}";
        m_pbCollection.Value = target > 0 ? (float)nCount / target : 0;
    }

    [Bound]
    void OnClickAbility()
    {
        if (m_page is { } page)
            UIManager.Instance?.Open<CollectionBookPopupUI, CollectionBookPopupUI.Param>(
                eUI_TYPE.CollectionBookPopup, new(page.nRewardStepId, page.nRewardStep, page.strType, m_sprIcon.SpriteName));
    }
}
