using Ardo.Builder;

// Compiles the folder "content" into "build/content". Two optional arguments name other folders.
string content = args.Length > 0 ? args[0] : ProjectFolder.Find("content");
string output = args.Length > 1 ? args[1] : Path.Combine(Path.GetDirectoryName(content)!, "build", "content");
MemoryWatchdog.Start();
BuildCache.OfUser.RemoveOldFolder();
return new ContentBuild(content, output, BuildSteps.All).Run(new TerminalLog()) ? 0 : 1;
