/*
 * Forwards blocks of stats to a UIAbilityComponent and adds a combat power display and a detail
 * area that two buttons open and close. Initialize comes first, as the column has no blocks to
 * fill before it.
 */
namespace Ardo.Items;

/// <summary>The part of a window that shows the total combat power of abilities, and their stats on request.</summary>
public sealed class UIAbilityShortCut
{
    public Node? objRoot;
    public UIAbilityComponent abilityItem = null!;
    public Node? objDetail;
    public List<Label> labelCombats = [];
    public Button? btnViewDetail;
    public Button? btnCloseDetail;

    public void Initialize(bool useInspector)
    {
        // Keeps a repeated call from copying the blocks again and adding the button handlers
        // twice.
        if (abilityItem.IsInit) return;
        objRoot?.Active = true;
        abilityItem.Initialize(useInspector);
        btnViewDetail?.Clicked.Add(ViewDetail);
        btnCloseDetail?.Clicked.Add(CloseDetail);
    }

    public void Set(int index, UIAbilityComponentItem.BaseParam param) => abilityItem.Set(index, param);

    public void Set<T, U>(int index, T param)
        where U : UIAbilityComponentItem, UIAbilityComponent.IAbilityBase<T> => abilityItem.Set<T, U>(index, param);

    public void HideAll() => abilityItem.HideAll();

    public void ViewDetail() => objDetail?.Active = true;

    public void CloseDetail() => objDetail?.Active = false;

    /// <summary>
    /// The caller supplies the total; it is not derived from the abilities passed to Set.
    /// </summary>
    public void SetCombatPower(int nCombatPower) => labelCombats.ForEach(label => label.Text = UiFormat.Number(nCombatPower));
}
