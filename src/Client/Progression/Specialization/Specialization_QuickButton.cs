using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Progression;

/// <summary>A button on the main screen that appears once a day if the levels of deployed friends have changed.</summary>
public sealed class Specialization_QuickButton : Component
{
    const string LAST_DEPLOY = "LAST_DEPLOY_{0}", DAY = "yyyyMMdd";

    public Button m_btnReport = null!;

    IDisposable? m_listener;

    static string Key => string.Format(LAST_DEPLOY, DataManager.Instance.Access<Data.Account>().CharacterDbID);

    /// <summary>The current day of the game, which ends with the daily reset.</summary>
    static string Today => TimeManager.GetNextInitTime(out _).ToString(DAY);

    protected override void OnCreated()
    {
        m_btnReport.Active = false;
    }

    protected override void OnEnabled()
    {
        m_listener = MessageManager.Instance?.Listen<Message.SpecializationReport>(_ => OnReport());
        OnReport();
    }

    protected override void OnDisabled() => m_listener?.Dispose();

    void OnReport() => m_btnReport.Active = SpecializationManager.Instance is { } manager
        && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Specialization_Slot)
        && manager.GetDeployCP(true) + SpecializationManager.GetDeployGradeCP(manager.deployPoint)
            != manager.GetDeployCP(false) + SpecializationManager.GetDeployGradeCP(manager.prevDeployPoint)
        && Preferences.GetString(Key) != Today;

    /// <summary>Opens the report and hides the button until the next day, also in other zones.</summary>
    [Bound]
    void OnClickReport()
    {
        Preferences.Set(Key, Today);
        m_btnReport.Active = false;
        UIManager.Instance?.Open<SpecializationHistoryPopup, SpecializationHistoryPopup.Param>(eUI_TYPE.SpecializationHistoryPopup, new(isShowOnce: true));
    }
}
