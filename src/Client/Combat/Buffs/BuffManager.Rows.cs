using Ardo.Ui;

namespace Ardo.Combat;

// The rows of buffs on the screen.
public sealed partial class BuffManager
{
    /// <summary>Shows a unit's buffs anew, where there is a row for it.</summary>
    public static void UpdateBuffInfoUI(int nInstantId)
    {
        if (UIManager.Instance?.Get<InGameInfoUI>(eUI_TYPE.InGameInfo) is not { } screen) return;
        foreach (InGameInfoBuff_Base row in screen.Node.GetAll<InGameInfoBuff_Base>(below: true))
            if (row.UnitInstanceId == nInstantId) row.MakeUnitBuffList();
    }
}
