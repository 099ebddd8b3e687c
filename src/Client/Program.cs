using Window? window = Window.Open("Ardo", TheGlobal.BASE_WIDTH, TheGlobal.BASE_HEIGHT, out string error);
if (window is null)
{
    Console.Error.WriteLine(error);
    return 1;
}
SoundOutput.Open();
new Node(nameof(Main)).Add<Main>().Node.Keep();
window.Run();
return 0;
