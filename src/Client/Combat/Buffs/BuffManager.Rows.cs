using Ardo.Ui;

namespace Ardo.Combat;

// Updates the buff bars on the screen.
public sealed partial class BuffManager
{
    /// <summary>Refreshes all buff bars that show this unit.</summary>
    public static void UpdateBuffInfoUI(int nInstantId)
    {
        if (UIManager.Instance?.Get<InGameInfoUI>(eUI_TYPE.InGameInfo) is not { } screen) return;
        foreach (InGameInfoBuff_Base row in screen.Node.GetAll<InGameInfoBuff_Base>(below: true))
            if (row.UnitInstanceId == nInstantId) row.MakeUnitBuffList();
    }
}
