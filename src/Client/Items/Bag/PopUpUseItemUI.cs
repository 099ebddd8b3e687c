using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Asks before something is used up, unless the player has had enough of the question for today.</summary>
public sealed class PopUpUseItemUI : UIBase2D, IUIParam<PopUpUseItemUI.Param>
{
    const int MORE = 57345;

    public Label m_labelTitle = null!, m_labelMessage = null!, m_labelCount = null!;
    public TextureWidget m_textureItem = null!;
    public Button m_btnOk = null!;
    public Toggle m_checkBox = null!;

    Param? m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PopupUseItem;

    public override void Initialize() => On(m_checkBox.Changed, OnCheckBox);

    /// <summary>The player doesn't want to be asked under this name again today.</summary>
    public static bool IsSilentToday(string strPrefName) => Preferences.GetInt(strPrefName, -1) == Today;

    public void Set(Param param)
    {
        m_param = param;
        (m_labelTitle.Text, m_labelMessage.Text) = (param.strTitle, param.strMessage);
        m_labelCount.Text = UiFormat.Price(param.nNowCount, param.nNeedCount);
        m_textureItem.mainTexture = ItemManager.GetIconTexture(param.itemMeta);
        m_btnOk.DisabledReason = param.nNowCount >= param.nNeedCount ? "" : LocalizeText.Translation(MORE, param.nNeedCount - param.nNowCount);
        m_checkBox.Node.Active = param.strPrefName != "";
        m_checkBox.Set(false, notify: false);
    }

    static int Today => TimeManager.Instance.GetCurrentTime(true).DayOfYear;

    void OnCheckBox()
    {
        if (m_param is not { strPrefName: { Length: > 0 } name }) return;
        if (m_checkBox.Value) Preferences.Set(name, Today);
        else Preferences.Delete(name);
    }

    [Bound]
    void OnClickOk() => End(m_param?.onOK);

    [Bound]
    void OnClickCancle() => End(m_param?.onCancle);

    // A second press finds nothing to do.
    void End(Action? action)
    {
        m_param = null;
        SelfClose();
        action?.Invoke();
    }

    /// <param name="strPrefName">Under which name the wish for silence is kept; empty for questions that are always asked.</param>
    public sealed record Param(
        string strTitle, string strMessage, item_data itemMeta, int nNowCount, int nNeedCount, string strPrefName, Action? onOK, Action? onCancle = null);
}
