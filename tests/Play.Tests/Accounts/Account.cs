namespace Gildenrow.Tests.Accounts;

/// <summary>Short words for what the tests of accounts look at.</summary>
static class Account
{
    public static GenericStore store => GenericStore.instance;
    public static PlatformSyncService sync => PlatformSyncService.instance;
    public static string code => TownRegister.current.accountCode!;
    public static double coins { get => UserData.current!.dazeVodaz; set => UserData.current!.dazeVodaz = value; }
}
