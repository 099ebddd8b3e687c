using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Shows the emoticons above players' heads.</summary>
public sealed class UnitEmoticonUI : UnitHudLayer<UnitEmoticonItem>, IUIParam<UnitEmoticonUI.UnitEmoticonParam>
{
    public readonly record struct UnitEmoticonParam(int UnitInstantId, int EmotionMetaId);

    protected override bool ClosesWhenEmpty => true;

    public override eUI_TYPE GetUIType() => eUI_TYPE.UnitEmoticon;

    public void Set(UnitEmoticonParam param) => SetParam(param.UnitInstantId, param.EmotionMetaId);

    /// <summary>Shows an emoticon above a unit, in place of the unit's previous emoticon.</summary>
    public void SetParam(int nUnitInstantId, int nEmoticonMetaId)
    {
        m_unitHudItemSet.GetItem(nUnitInstantId)?.Set(nUnitInstantId, nEmoticonMetaId);
        SortAtOnce();
    }
}
