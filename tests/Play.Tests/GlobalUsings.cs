global using QATests.PlayModeTest.Helpers;
