namespace Ardo.Core;

/// <summary>A plain object that is made on first use and stays for the life of the process.</summary>
public abstract class Singleton<T>
    where T : class, new()
{
    static T? instance;

    static Singleton()
    {
        App.Reset.Add(static () => instance = null);
        Managers.Add(typeof(T), static () => instance);
    }

    public static T Instance => instance ??= new T();
}
