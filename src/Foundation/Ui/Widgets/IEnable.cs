namespace Ardo.Ui;

/// <summary>A part of a button that looks different while the button is disabled.</summary>
public interface IEnable
{
    void SetEnable(bool bValue);
}
