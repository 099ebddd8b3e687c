namespace Ardo.Ui;

/// <summary>A window that takes this parameter when it opens.</summary>
public interface IUIParam<in TParam>
{
    void Set(TParam param);
}
