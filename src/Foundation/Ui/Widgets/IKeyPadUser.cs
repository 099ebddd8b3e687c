namespace Ardo.Ui;

/// <summary>Owner of the number that the key pad edits.</summary>
public interface IKeyPadUser
{
    long GetValue();
}
