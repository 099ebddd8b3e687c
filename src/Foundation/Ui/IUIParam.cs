namespace Ardo.Ui;

/// <summary>A window that is opened with a parameter.</summary>
public interface IUIParam<in TParam>
{
    void Set(TParam param);
}
